namespace Sevens.Balls;

/// <summary>Lies on the grass below the ball, however high it flies.</summary>
public class BallShadow : Component
{
    private static readonly GameSlot<BallShadow?> instance = new();

    private Renderer? spriteRenderer;

    public static BallShadow? Instance => instance.Value;

    protected override void OnCreated() => instance.Value = this;

    protected override void OnFirstFrame() => spriteRenderer = Object.GetBelow<Renderer>();

    /// <summary>Whoever holds the ball has a shadow of his own.</summary>
    public void ShowBallShadow(bool show) => spriteRenderer?.Enabled = show;

    public void ResetBallPosition() => Transform.LocalPosition = Vector3.Zero;
}
