namespace Sevens.Presentation;

/// <summary>A simple match camera that follows the ball from the side, without smoothing or zoom.</summary>
public class GameCamera : Component
{
    /// <summary>Left limit, and height and depth for a ball on the near touchline.</summary>
    public Vector3 bottomLeftPosition;

    /// <summary>Height and depth for a ball on the far touchline.</summary>
    public Vector3 topLeftPosition;

    // ---- debug free camera

    public bool manualCamera;
    public float speed = 1;
    public float rotationSpeed = 1;

    private Camera mainCamera = null!;

    public float FieldOfView { get => mainCamera.FieldOfView; set => mainCamera.FieldOfView = value; }

    protected override void OnCreated() => mainCamera = Object.Get<Camera>()!;

    protected override void OnLateFrame()
    {
        var game = SimpleGameManager.Instance;
        if (manualCamera)
        {
            FreeFlight.Move(mainCamera, game.mainHumanInput!, speed, rotationSpeed);
            return;
        }

        Vector3 near = game.courtBoundsBottomLeft.Position, far = game.courtBoundsTopRight.Position, ball = game.ball.Transform.Position;
        var place = Vector3.Lerp(bottomLeftPosition, topLeftPosition, Share(near.Z, far.Z, ball.Z));
        Transform.Position = place with { X = float.Lerp(bottomLeftPosition.X, -bottomLeftPosition.X, Share(near.X, far.X, ball.X)) };
    }

    private static float Share(float from, float to, float at) => Math.Clamp((at - from) / (to - from), 0, 1);
}
