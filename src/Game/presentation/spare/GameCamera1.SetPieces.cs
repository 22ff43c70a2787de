/*
 * Event handlers pick a camera offset for the set piece, mirrored for the side that takes it, and
 * some also choose the follow target. A corner additionally shifts the camera's limits, which a
 * routine then moves back over time. Penalties place the camera after a short delay, and both ways
 * out of them go through one helper that turns off the penalty cameras and the shot bar.
 */
namespace Sevens.Presentation;

// Camera framing for set pieces, to which no event is bound.
public partial class GameCamera1
{
    public Vector2 offsetStartGame;
    public Vector2 offsetCenter = new(0, -50);
    public Vector2 offsetLateral = new(10, 0);
    public Vector2 offsetCatch;
    public Vector2 offsetCorner;

    // Metres by which the camera's limits shift for a corner.
    public float cornerOffsetX = 5;
    public float cornerOffsetZ = 3;

    public Vector2 offsetPenalty = new(0, 3000);
    [Tuned] public float penaltyFov;

    /// <summary>The scorer that <see cref="unfocusArco"/> follows, and for how many seconds.</summary>
    public Transform? goleador;

    public float onGoalFocusGoalerTime = 1;

    /// <summary>
    /// Reference for undoing a corner: the return routine measures against it and finally copies it
    /// back.
    /// </summary>
    private Vector3 bottomLeftAtStart;

    /// <summary>The camera is fixed in its penalty position.</summary>
    private bool inPenalties;

    public void onWelcome(EventData data)
    {
        offset = offsetStartGame;
        focusBall();
    }

    public void onCenter(EventData data)
    {
        // The event must carry a player. In the tutorial the team and target still change, but the
        // offset stays as it was.
        team = data.gamePlayer!.team;
        if (!Manager.tutorial)
            offset = SeenFrom(team, offsetCenter);
        focusBall();
    }

    public void onLateral(EventData data)
    {
        team = data.intData;
        offset = SeenFrom(team, offsetLateral);
    }

    public void onCatch(EventData data)
    {
        team = data.gamePlayer!.team;
        offset = SeenFrom(team, offsetCatch);
    }

    public void onCorner(EventData data)
    {
        team = data.intData;
        offset = SeenFrom(team, offsetCorner);
        FieldOfView += 5;
        bottomLeftPosition += new Vector3(team == 0 ? cornerOffsetX : -cornerOffsetX, 0, -cornerOffsetZ);
        StartRoutine(ReturnFromCorner());
    }

    /// <summary>
    /// Offsets are written for side 0 and negated for any other: (10, 0) becomes (-10, 0) for side
    /// 1.
    /// </summary>
    private static Vector2 SeenFrom(int side, Vector2 offset) => side == 0 ? offset : -offset;

    private IEnumerator<Wait> ReturnFromCorner()
    {
        yield return Wait.Seconds(2);
        // Each axis only rises, by one metre per second. After a corner for side 1 with the
        // default shifts, z needs about 3 seconds and x about 5. The assignment after the loop
        // removes the overshoot and resets an x that lies above its start, as for side 0.
        while (bottomLeftPosition.X < bottomLeftAtStart.X || bottomLeftPosition.Z < bottomLeftAtStart.Z)
        {
            if (bottomLeftPosition.X < bottomLeftAtStart.X)
                bottomLeftPosition.X += Time.Delta;
            if (bottomLeftPosition.Z < bottomLeftAtStart.Z)
                bottomLeftPosition.Z += Time.Delta;
            yield return Wait.NextFrame;
        }

        bottomLeftPosition = bottomLeftAtStart;
    }

    // ---- follow target

    public void focusBall()
    {
        targetObject = Manager.ball.Transform;
        closeUp = false;
    }

    public void unfocusArco()
    {
        targetObject = goleador;
        CallLater(onGoalFocusGoalerTime, focusBall);
    }

    public void ResetCloseUp() => closeUp = false;

    // ---- penalties

    public void PenaltiesOffset()
    {
        inPenalties = true;
        CallLater(0.7f, PenaltiesPost);
    }

    public void PenaltiesPost()
    {
        offset = offsetPenalty;
        // Only the offset's x counts here; height and depth are fixed. Without a target, x is
        // measured from 0.
        Transform.Position = new Vector3((targetObject?.Position.X ?? 0) + offset.X, 20, -40);
        FieldOfView = penaltyFov;
    }

    public void OnEndPenalties(EventData data)
    {
        LeavePenaltyCameras();
        mainCamera.Enabled = true;
    }

    /// <param name="data">intData: 0 for a penalty during play.</param>
    public void OnKickPenalty(EventData data) => StartRoutine(changeToPenalCamera(data.intData));

    private IEnumerator<Wait> changeToPenalCamera(int comingFromPenalties)
    {
        yield return Wait.RealSeconds(3);
        // Checked only after the wait, so a nonzero value leaves the cameras untouched.
        if (comingFromPenalties != 0)
            yield break;
        LeavePenaltyCameras();
        Object.Active = true;
    }

    private static void LeavePenaltyCameras()
    {
        PenaltyCamera("cameraPenalRight").Active = false;
        PenaltyCamera("cameraPenalLeft").Active = false;
        // A missing tagged object or image is skipped.
        Scenes.FindByTag("penaltyShotBar")?.Get<Image>()?.Enabled = false;
        Scenes.FindByTag("penaltyShotBarBackground")?.Get<Image>()?.Enabled = false;
        Scenes.FindByTag("penaltyIndicator")?.Transform.ChildAt(0).Object.Active = false;
    }
}
