namespace Sevens.Menus;

/// <summary>The headline of the result screen: the winning country on the sofa, else how it went for the player.</summary>
public sealed class ResultTitle : Component
{
    protected override void OnEnabled()
    {
        var title = Object.Get<Label>()!;
        var settings = matchData.Instance;
        int lead = settings.gameMode == matchData.GameMode.local ? settings.result.HomeLead : settings.result.Lead;
        if (settings.gameMode == matchData.GameMode.challenge)
            title.Key = "match/half-time"; // the rival has still to play the second half
        else if (lead == 0)
            title.Key = "result/draw";
        else if (settings.gameMode == matchData.GameMode.local)
            title.Say("result/winner", (lead > 0 ? settings.homeTeam : settings.awayTeam).country!.TranslatedName);
        else
            title.Key = lead > 0 ? "result/won" : "result/lost";
    }
}
