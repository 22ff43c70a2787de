namespace Sevens.Menus;

/// <summary>
/// The last menu step before a match: sets the difficulty, checks that the player can pay, seats him and changes the scene.
/// It spends nothing; the match does.
/// </summary>
public sealed class GoToPlayScene : Component
{
    private const float MatchDaysPerDifficulty = 5, LevelsPerDifficulty = 2.5f;

    public string sceneName = SoccerIngame.Name;

    private static matchData Settings => matchData.Instance;

    public void OnClick()
    {
        if (transitionVideoManager.Instance.playing)
            return;
        if (sceneName == SoccerIngame.Name)
        {
            SetDificulty();
            if (!Settings.rematching && PopUpForShortfall() is { } popUp)
            {
                LoadMultipleScenes.Current?.OpenPopUp(popUp);
                TellWhy(popUp);
                return;
            }

            if (Settings.gameMode != matchData.GameMode.local)
                controllersManager.SeatAlone();
            Scenes.Find<controllersManager>()?.inGame = true;
        }

        transitionVideoManager.GoTo(sceneName);
    }

    /// <summary>Leagues get harder with the match day, challenges with the rival's level. Other modes have the difficulty of the settings.</summary>
    public static void SetDificulty()
    {
        float? steps = Settings.gameMode switch
        {
            matchData.GameMode.seasson => Settings.seassonDay / MatchDaysPerDifficulty,
            matchData.GameMode.challenge or matchData.GameMode.challengeReceive => (ConexionManager.instance?.opponentInfo?.lvl ?? 0) / LevelsPerDifficulty,
            _ => null,
        };
        Settings.difficulty = steps is { } value
            ? (matchData.Difficulty)Math.Clamp((int)value, 0, (int)matchData.Difficulty.hard)
            : PauseInMenu.StoredDifficulty;
    }

    public static bool checkEnoughEnergy() => PlayerSaveData.Instance.energy >= Settings.energyMatchCost;

    public static bool checkEnoughCoins() => PlayerSaveData.Instance.coins >= Settings.coinsMatchCost;

    // The bag says so itself.
    private static void TellWhy(PopUpUIID popUp)
    {
        if (popUp == PopUpUIID.popupOutOfEnergy || Scenes.Find<NotificationPopUp>() is not { } banner)
            return;
        if (popUp == PopUpUIID.popupMoreCoins)
            banner.Announce("no enough coins", "Icons/coins");
        else
            banner.Announce("energy/empty", "Icons/energy");
        banner.Announce("play/always free", "Icons/whistle"); // follows the first
    }

    /// <returns>Null if the player can pay. Energy is tested first.</returns>
    private static PopUpUIID? PopUpForShortfall()
    {
        if (checkEnoughEnergy())
            return checkEnoughCoins() ? null : PopUpUIID.popupMoreCoins;
        if (PlayerSaveData.Instance.energyDrinks.Values.Any(count => count > 0))
            return PopUpUIID.popupOutOfEnergy;
        GlobalFlags.SetFlag(GlobalFlags.flagtype.noEnergyPressedPlay, "");
        return PopUpUIID.popupEnergyDrinkStore;
    }
}
