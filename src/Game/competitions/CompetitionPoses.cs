namespace Sevens.Competitions;

/// <summary>Animator states of the captain on the boards that end a league, a cup or the tour.</summary>
internal static class CompetitionPoses
{
    public const string Champion = "Rallying";
    public const string Beaten = "Defeat Idle";
}
