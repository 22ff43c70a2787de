namespace Sevens.Players;

// What the buttons do, for each situation he can be in. The first button that fits wins.
public partial class GamePlayer
{
    /// <summary>With the ball at his feet.</summary>
    public void PlayerDribbleInput(bool isGrabbing) { }

    public void PlayerDribbleTutorialInput(bool isGrabbing) { }

    /// <param name="isGrabbing">He holds the ball in his hands.</param>
    public void GoalkeeperDribbleInput(bool isGrabbing) { }

    /// <summary>Nobody has the ball.</summary>
    /// <param name="buttonDown">Buttons count when they go down, else while they are held.</param>
    /// <param name="cannotCancel">The kick goes on whatever happens to the ball.</param>
    public void OnLooseInput(bool forceShowBar, bool buttonDown, bool cannotCancel) { }

    /// <summary>The others have the ball.</summary>
    public void OnNotTeamPossession() { }

    public void PlayerRunInput() { }

    /// <summary>"change" hands the person's input to a team-mate.</summary>
    public void OnSwitchInput(bool dontGoAuto, bool force) { }

    public bool GetInputButton(string action, bool buttonDown) => buttonDown ? PlayerInput.GetButtonDown(action) : PlayerInput.GetButton(action);

    /// <summary>Where the last swipe of whoever drives him pointed.</summary>
    public Vector3 GetShootingDirection() => PlayerInput.gesture.swipeDirection;

    /// <summary>The stick on the ground.</summary>
    public Vector3 GetControlsVec() => new(PlayerInput.GetAxis("Move Horizontal"), 0, PlayerInput.GetAxis("Move Vertical"));
}
