namespace Sevens.Competitions;

/// <summary>The result of a world tour match.</summary>
public sealed class WorldTourResultHandler : ResultView
{
    protected override bool HandlesMode => Settings.gameMode == matchData.GameMode.worldtour;

    protected override void Show()
    {
        base.Show();
        ShowOutcome();
    }
}
