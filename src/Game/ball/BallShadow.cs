namespace Sevens.Balls;

/// <summary>Lies on the grass below the ball, however high it flies.</summary>
public class BallShadow : Component
{
    private static readonly GameSlot<BallShadow?> instance = new();

    private SpriteRenderer? spriteRenderer;

    public static BallShadow? Instance => instance.Value;

    protected override void OnCreated() => instance.Value = this;

    protected override void OnFirstFrame() => spriteRenderer = Object.GetBelow<SpriteRenderer>();

    protected override void OnFrame()
    {
        if (spriteRenderer is { Enabled: true })
            Transform.Position = SimpleGameManager.Instance.ball.Transform.Position.Flat();
    }

    public void ShowBallShadow(bool show)
    {
        if (spriteRenderer != null)
            spriteRenderer.Enabled = show;
    }

    public void ResetBallPosition() => Transform.LocalPosition = Vector3.Zero;
}
