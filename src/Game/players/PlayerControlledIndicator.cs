namespace Sevens.Players;

/// <summary>Shows whom a person drives: his controller's colour and number, the stick, the captain's mark, power-ups.</summary>
public class PlayerControlledIndicator : Component
{
    /// <summary>By controller.</summary>
    public Color[] colors = [];

    /// <summary>Speed, power bar, tackle, double goal.</summary>
    public Sprite[] powerUpTextures = [];

    public SpriteRenderer? powerUpIndicator;

    /// <summary>How far the knob goes with the stick.</summary>
    public float playerSelectedSpriteOffset = 2;

    /// <summary>Turned for the penalty camera.</summary>
    public SceneObject pivot = null!;

    public SpriteRenderer? circle;

    protected SpriteRenderer? renderer;
    protected PlayerSelectedHandler? playerSelectedHandler;
    protected Vector3 knobPosition;
    protected GamePlayer? gamePlayer;
    protected SceneObject? captainIndicator;

    protected override void OnCreated() { }

    protected override void OnFirstFrame() { }

    public void ShowPlayerSelectedSprite(bool show)
    {
        if (playerSelectedHandler != null)
            playerSelectedHandler.knob.Active = show;
    }

    public void HideController() { }

    /// <summary>For a person's input only.</summary>
    public void ShowController(GameInput input) { }

    public void SetInputController(GameInput input) { }

    public void UpdatePlayerMovementSprite(float x, float y) { }

    /// <summary>The shadow shrinks when he jumps.</summary>
    public void SetIndicatorY(float height) { }

    public void TurnToPenalCamera(int courtSide) { }

    public void ReturnRotation() => pivot.Transform.LocalRotation = Quaternion.Identity;

    /// <param name="kind">"speed", "powerBar", "tackle" or "doubleGoal".</param>
    public void AddPowerUp(string kind) { }

    public void quitPowerUps() { }
}
