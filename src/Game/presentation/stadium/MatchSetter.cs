namespace Sevens.Presentation;

/// <summary>Sets the label that names the game mode. Modes without a text key leave it unchanged.</summary>
public class MatchSetter : Component
{
    public Label matchType = null!;

    protected override void OnFirstFrame()
    {
        if (KeyOf(matchData.Instance.gameMode) is { } key)
            matchType.Key = key;
    }

    private static string? KeyOf(matchData.GameMode mode) => mode switch
    {
        matchData.GameMode.quickMatch => "InGame/Quick Match Mode",
        matchData.GameMode.intCup => "InGame/International Cup Mode",
        matchData.GameMode.wRanking => "InGame/World Ranking Mode",
        _ => null,
    };
}
