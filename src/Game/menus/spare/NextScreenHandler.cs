namespace Sevens.Menus;

/// <summary>Chooses the destination of the screen button on its object by the game mode.</summary>
public sealed class NextScreenHandler : Component
{
    protected override void OnFirstFrame()
    {
        var button = Object.Get<GoToScreenUI>()!;
        button.gotoScreen = matchData.Instance.gameMode switch
        {
            matchData.GameMode.challenge or matchData.GameMode.challengeReceive => nameof(ScreensUIID.screen_challenge),
            matchData.GameMode.local => nameof(ScreensUIID.screen_start),
            _ => button.gotoScreen,
        };
    }
}
