namespace Sevens.Players;

/// <summary>
/// The off-screen indicator: a numbered arrow at the screen's edge that points at a human's footballer while he is out
/// of view.
/// </summary>
[CallOrder(1)] // after the camera has moved
public sealed class outsideIndicator : Component
{
    /// <summary>Canvas units from the edge of the screen to the arrow's middle.</summary>
    private const float Inset = 64;

    /// <summary>The match's arrows by controller.</summary>
    private static readonly GameSlot<outsideIndicator?[]> arrows = new(static () => new outsideIndicator?[4]);

    /// <summary>The controller it serves, 0 to 3.</summary>
    public int id;

    // One is shown at a time, depending on the edge; the top edge uses the left or right one.
    public Image imageLeft = null!;
    public Image imageRight = null!;
    public Image imageDown = null!;

    public Label number = null!;

    /// <summary>Name plates and scoreboard, which it must not cover; of a stack, the one nearest to the edge comes first.</summary>
    public RectTransform[] signs = [];

    private GamePlayer? player;
    private BoxCollider playerCollider = null!;
    private Camera realCamera = null!;

    /// <summary>His footballer is out of view.</summary>
    public bool IsPointing => number.Enabled;

    /// <summary>The arrow of the person behind this input; null for the computer's.</summary>
    public static outsideIndicator? Of(GameInput input) => input.GetId() is var seat and >= 0 && arrows.Value[seat] is { IsAlive: true } arrow ? arrow : null;

    protected override void OnCreated() => arrows.Value[id] = this;

    protected override void OnLateFrame()
    {
        // The match camera is off during penalties, cheers and replays.
        if (player.Exists() && player.PlayerInput.GetId() == id && realCamera.Enabled && realCamera.Object.Shown && !IsVisible())
            PointAt(player.Transform.Position);
        else
            Hide();
    }

    private void PointAt(Vector3 place)
    {
        // Camera space gives the direction on the screen, also for a man behind the camera.
        var seen = realCamera.Transform.ToLocal(place);
        var direction = new Vector2(seen.X, seen.Y);
        var reach = ((RectTransform)Transform.Parent!).Size / 2 - new Vector2(Inset);
        float toSide = MathF.Abs(direction.X) / reach.X, toTopOrBottom = MathF.Abs(direction.Y) / reach.Y;
        ((RectTransform)Transform).AnchoredPosition = BesideSigns(direction / MathF.Max(MathF.Max(toSide, toTopOrBottom), float.Epsilon));

        bool left = direction.X < 0, down = direction.Y < 0 && toTopOrBottom > toSide;
        Show(left, down);
        (down ? imageDown : left ? imageLeft : imageRight).Transform.LocalEulerAngles = new Vector3(0, 0, MathF.Atan2(direction.Y, direction.X) / Vectors.ToRadians);
    }

    /// <summary>Moves a place on a sign, or on the arrow of an earlier controller, above it, or below it at the top of the screen.</summary>
    private Vector2 BesideSigns(Vector2 place)
    {
        foreach (var sign in signs)
        {
            if (sign.Object.Get<CanvasGroup>() is not { Alpha: 0 })
                place = Beside(sign, place);
        }

        for (int other = 0; other < id; other++)
        {
            if (arrows.Value[other] is { IsAlive: true, IsPointing: true } arrow)
                place = Beside((RectTransform)arrow.Transform, place);
        }

        return place;
    }

    private Vector2 Beside(RectTransform sign, Vector2 place)
    {
        var screen = (RectTransform)Transform.Parent!;
        var middle = screen.ToLocal(sign.ToWorld(new Vector3(sign.Area.Center, 0))) - new Vector3(screen.Area.Center, 0);
        var room = (sign.Size + ((RectTransform)Transform).Size) / 2;
        if (MathF.Abs(place.X - middle.X) < room.X && MathF.Abs(place.Y - middle.Y) < room.Y)
            place.Y = middle.Y - MathF.CopySign(room.Y, middle.Y);
        return place;
    }

    public void setPlayer(SceneObject footballer)
    {
        player = footballer.Get<GamePlayer>();
        playerCollider = footballer.Child("T-Pose_player(Clone)/Areas/Feet")!.Get<BoxCollider>()!;
        realCamera = SimpleGameManager.Instance.gameCamera.Object.Get<Camera>()!;
        Hide();
    }

    public void unSetPlayer()
    {
        player = null;
        Hide();
    }

    public void Hide() => imageLeft.Enabled = imageRight.Enabled = imageDown.Enabled = number.Enabled = false;

    public void Show(bool left, bool down)
    {
        imageLeft.Enabled = left && !down;
        imageRight.Enabled = !left && !down;
        imageDown.Enabled = down;
        number.Enabled = true;
    }

    public bool IsVisible() => realCamera.Sees(playerCollider.Bounds);
}
