namespace Sevens.Menus;

/// <summary>Carries a 3D menu's camera from screen to screen: "pass" goes to the next way point, "shot" to the previous one.</summary>
public sealed class MainMenuManager : ScreenManager
{
    private const float FirstMoveSeconds = 0.5f, MoveSeconds = 1;

    /// <summary>One position for each screen.</summary>
    public List<Vector3> wayPoints = [];

    public int currentScreen;

    protected override void OnFirstFrame() => Tweens.Move(Transform, wayPoints[0], FirstMoveSeconds);

    protected override void OnFrame()
    {
        if (Controls.Player(0).Pressed("pass") && currentScreen < wayPoints.Count - 1)
            Tweens.Move(Transform, wayPoints[++currentScreen], MoveSeconds);
        if (Controls.Player(0).Pressed("shot") && currentScreen > 0)
            Tweens.Move(Transform, wayPoints[--currentScreen], MoveSeconds);
    }
}
