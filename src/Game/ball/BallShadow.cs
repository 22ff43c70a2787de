namespace Sevens.Balls;

/// <summary>The ball's shadow on the grass.</summary>
public class BallShadow : Component
{
    private static readonly GameSlot<BallShadow?> instance = new();

    private Renderer? spriteRenderer;

    public static BallShadow? Instance => instance.Value;

    protected override void OnCreated() => instance.Value = this;

    protected override void OnFirstFrame() => spriteRenderer = Object.GetBelow<Renderer>();

    /// <summary>Shows or hides the shadow; a held ball needs none.</summary>
    public void ShowBallShadow(bool show) => spriteRenderer?.Enabled = show;

    public void ResetBallPosition() => Transform.LocalPosition = Vector3.Zero;
}
