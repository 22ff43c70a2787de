namespace Sevens.Competitions;

/// <summary>The result of a sofa match: home side on the left, away side on the right.</summary>
public sealed class LocalResultHandler : ResultView
{
    protected override bool HandlesMode => Settings.gameMode == matchData.GameMode.local;
}
