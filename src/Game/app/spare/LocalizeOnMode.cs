namespace Sevens.App;

/// <summary>Gives the label on its object the text for the game mode. Other modes leave the label as it is.</summary>
public sealed class LocalizeOnMode : Component
{
    /// <summary>Text keys.</summary>
    public string onChallenge = "challenge", onChallengeReceive = "challenge received", onTournament = "Tournament", onSeasson = "current season";

    // At each showing, since one menu serves several modes in turn.
    protected override void OnEnabled()
    {
        string? key = matchData.Instance.gameMode switch
        {
            matchData.GameMode.challenge => onChallenge,
            matchData.GameMode.challengeReceive => onChallengeReceive,
            matchData.GameMode.tournament => onTournament,
            matchData.GameMode.seasson => onSeasson,
            _ => null,
        };
        if (key != null)
            Object.Get<Label>()!.Key = key;
    }
}
