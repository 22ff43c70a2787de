namespace Sevens.Appearance;

/// <summary>
/// Sets the ball's texture: in a match, the ball that the host has equipped. On snow the default ball is replaced by an orange
/// one.
/// </summary>
public sealed partial class ballTextureLoader : Component
{
    private const int Plain = 0, Black = 5, Winter = 8;

    /// <summary>Strength of the black ball's pale rim. Without one it cannot be seen in the dark disc under a man.</summary>
    private const float BlackRim = 10;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.Welcome, OnWelcome);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.Welcome, OnWelcome);

    protected override void OnFirstFrame()
    {
        ShaderUtils.ChangeShaderIfNeeded(Object);
        ShowMatchBall();
    }

    // Deferred, because the stadium, which knows the weather, may not exist yet.
    private void OnWelcome(EventData data) => CallLater(0, ShowMatchBall);

    private void ShowMatchBall()
    {
        var settings = matchData.Instance;
        int ball = settings.items[settings.gameMode == matchData.GameMode.challengeReceive ? 1 : 0].Ball;
        bool isLostInSnow = ball == Plain && SimpleGameManager.Instance?.stadium?.weather == "snow";
        Show(isLostInSnow ? Winter : ball);
    }

    private void Show(int number)
    {
        if (Resources.Load<Texture>("Ball/Textures/ball_0" + number) is not { } picture)
            return;
        var look = Object.GetBelow<MeshRenderer>()!.Materials[0]!;
        look.Picture = picture;
        look.Rim = number == Black ? BlackRim : 1;
    }
}
