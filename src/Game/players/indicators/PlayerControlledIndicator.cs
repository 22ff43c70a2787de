namespace Sevens.Players;

/// <summary>
/// The selection marker of a human-controlled footballer: player colour and number, joystick knob, captain's star and
/// power-up icon. It lies flat on the grass, so local +z points down.
/// </summary>
public sealed class PlayerControlledIndicator : Component
{
    /// <summary>One colour per controller slot.</summary>
    public Color[] colors = [];

    /// <summary>Icons for speed, power bar, tackle and double goal.</summary>
    public Sprite[] powerUpTextures = [];

    public SpriteRenderer? powerUpIndicator;

    /// <summary>Shows the controller's number, 1 to 4.</summary>
    public TextRenderer? playerNumber;

    /// <summary>Metres that the knob moves at full stick deflection.</summary>
    public float playerSelectedSpriteOffset = 2;

    /// <summary>Rotated to match the penalty camera.</summary>
    public SceneObject pivot = null!;

    public SpriteRenderer? circle;

    /// <summary>Metres that an arrow needs for itself.</summary>
    private const float ArrowHeight = 1.6f;

    private static readonly string[] numbers = ["1", "2", "3", "4"];

    private SpriteRenderer? renderer;
    private PlayerSelectedHandler? playerSelectedHandler;
    private Vector3 knobPosition;
    private GamePlayer? gamePlayer;
    private SceneObject? captainIndicator;
    private float shownHeight;

    /// <summary>Hides the arrow on the penalty camera, where it would cover the goal.</summary>
    private bool isSeenFromBehind;

    private SceneObject Marker => Transform.ChildAt(0).Object;

    private static SimpleGameManager Manager => SimpleGameManager.Instance;

    protected override void OnCreated()
    {
        renderer = Object.GetBelow<SpriteRenderer>(hidden: true);
        playerSelectedHandler = Object.GetBelow<PlayerSelectedHandler>(hidden: true);
        if (playerSelectedHandler == null)
            return;
        knobPosition = playerSelectedHandler.Transform.LocalPosition;
        playerSelectedHandler.knob.Active = Manager.joystickPressed;
        gamePlayer = Object.GetAbove<GamePlayer>();
    }

    protected override void OnFirstFrame()
    {
        if (gamePlayer != null && gamePlayer.iidd == matchData.Instance.playerToCustomize && !Manager.IsTeamIA(gamePlayer.team))
            captainIndicator = Resources.Need<Template>("UI/CaptainIndicator").Clone(Object);
    }

    // In a duel the arrow of the later seat rises above the other one, so that both can be read.
    protected override void OnLateFrame()
    {
        if (!Marker.Active)
            return;
        float raised = 0;
        foreach (var input in Manager.gameInput)
        {
            if (input?.currentPlayer is not { } other)
                continue;
            if (other == gamePlayer)
                break;
            float distance = Vector3.Distance(other.Transform.Position, Transform.Position);
            raised += ArrowHeight * Math.Clamp(2 - distance / ArrowHeight, 0, 1);
        }

        Marker.Transform.LocalPosition = new Vector3(0, 0, -raised);

        // The arrow at the screen's edge replaces it; otherwise both would show when his feet are just out of view.
        bool isPointedAt = gamePlayer != null && outsideIndicator.Of(gamePlayer.PlayerInput) is { IsPointing: true };
        Marker.Transform.LocalScale = isPointedAt ? Vector3.Zero : Vector3.One;
    }

    // ---- controller colour and number

    public void SetInputController(GameInput input)
    {
        bool isPerson = input is Input_Human;
        ShowMarker(isPerson);
        if (!isPerson)
            return;
        captainIndicator?.Active = true;
        ShowPlayerSelectedSprite(Manager.joystickPressed);
        if (Manager.joystickPressed)
            UpdatePlayerMovementSprite(Manager.lastJoystickPos.X, Manager.lastJoystickPos.Y);

        int id = input.GetId();
        playerNumber?.Text = numbers[id];
        if (id >= colors.Length)
            return;
        renderer?.Color = colors[id];
        circle?.Color = colors[id];
        input.SetColor(colors[id]);
    }

    /// <summary>Shows the marker if the input is a human's.</summary>
    public void ShowController(GameInput input)
    {
        if (input is Input_Human)
            ShowMarker(true);
    }

    public void HideController()
    {
        ShowMarker(false);
        captainIndicator?.Active = false;
    }

    /// <summary>Shows or hides arrow and ring; the captain's star stays.</summary>
    public void ShowMarker(bool show)
    {
        Marker.Active = show && !isSeenFromBehind;
        playerSelectedHandler?.Object.Active = show;
    }

    // ---- the knob that mirrors the on-screen joystick

    public void ShowPlayerSelectedSprite(bool show) => playerSelectedHandler?.knob.Active = show;

    public void UpdatePlayerMovementSprite(float x, float y) =>
        playerSelectedHandler?.knob.Transform.LocalPosition = new Vector3(x * playerSelectedSpriteOffset, y * playerSelectedSpriteOffset, knobPosition.Z);

    // ---- height and rotation

    /// <summary>Keeps the ring on the grass during a jump, and shrinks the blob shadow with height.</summary>
    public void SetIndicatorY(float height)
    {
        if (playerSelectedHandler == null || height == shownHeight)
            return;
        shownHeight = height;
        playerSelectedHandler.Transform.LocalPosition = knobPosition + new Vector3(0, 0, height);
        float size = height > 1 ? 2 - height : 1;
        playerSelectedHandler.shadow.Transform.LocalScale = new Vector3(size, size, 1);
    }

    public void TurnToPenalCamera(int courtSide) => Turn(-90 * courtSide, true);

    public void ReturnRotation() => Turn(0, false);

    private void Turn(float degrees, bool seenFromBehind)
    {
        pivot.Transform.LocalEulerAngles = new Vector3(0, 0, degrees);
        isSeenFromBehind = seenFromBehind;
        Marker.Active = !seenFromBehind && playerSelectedHandler is { Object.Active: true };
    }

    // ---- power-ups

    /// <param name="kind">"speed", "powerBar", "tackle" or "doubleGoal".</param>
    public void AddPowerUp(string kind)
    {
        if (Manager.humanPlayers >= 3)
            return;
        powerUpIndicator!.Object.Active = true;
        int picture = kind switch { "speed" => 0, "powerBar" => 1, "tackle" => 2, "doubleGoal" => 3, _ => -1 };
        if (picture >= 0)
            powerUpIndicator.Sprite = powerUpTextures[picture];
    }

    public void quitPowerUps() => powerUpIndicator!.Object.Active = false;
}
