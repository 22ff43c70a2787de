namespace Sevens.Players;

/// <summary>An arrow at the edge of the screen towards a person's man who is out of sight.</summary>
public sealed class outsideIndicator : Component
{
    /// <summary>So far right of the camera he is beyond the right edge; further left, beyond the left one.</summary>
    private const float LeftOf = 10;

    /// <summary>Nearer to us than this he is below the picture.</summary>
    private const float BelowPicture = -30.4f;

    private const float UnitsPerMetre = 10;

    // The lower edge: the arrow's places for a man so far left and right of the camera.
    private const float MostAside = 15;
    private const float LeftEnd = -900;
    private const float RightEnd = 500;

    /// <summary>The controller it serves, 0 to 3.</summary>
    public int id;

    public Image imageLeft = null!;
    public Image imageRight = null!;
    public Image imageDown = null!;

    private SceneObject? player;
    private BoxCollider playerCollider = null!;
    private Camera realCamera = null!;
    private Vector3 initialPosition;

    protected override void OnFirstFrame() => initialPosition = Transform.LocalPosition;

    protected override void OnFrame()
    {
        if (player == null)
            return;
        if (IsVisible())
        {
            Hide();
            return;
        }

        var at = player.Transform.Position;
        float aside = at.X - realCamera.Transform.Position.X;
        Show(left: aside < LeftOf, down: at.Z < BelowPicture);
        Transform.LocalPosition = imageDown.Enabled
            ? initialPosition with { X = float.Lerp(LeftEnd, RightEnd, Math.Clamp((aside + MostAside) / (2 * MostAside), 0, 1)) }
            : initialPosition with { Y = at.Z * UnitsPerMetre };
    }

    public void setPlayer(SceneObject footballer)
    {
        player = footballer;
        playerCollider = footballer.Child("T-Pose_player(Clone)/Areas/Feet")!.Get<BoxCollider>()!;
        realCamera = SimpleGameManager.Instance.gameCamera.Object.Get<Camera>()!;
        Hide();
    }

    public void unSetPlayer()
    {
        player = null;
        Hide();
    }

    public void Hide() => imageLeft.Enabled = imageRight.Enabled = imageDown.Enabled = false;

    public void Show(bool left, bool down)
    {
        imageDown.Enabled = down;
        if (down)
            imageLeft.Enabled = imageRight.Enabled = false;
        else if (left)
            imageLeft.Enabled = true;
        else
            imageRight.Enabled = true;
    }

    public bool IsVisible() => realCamera.Sees(playerCollider.Bounds);
}
