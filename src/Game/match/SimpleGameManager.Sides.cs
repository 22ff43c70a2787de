namespace Sevens.Match;

// Side, club and score numbering. A side is an end of the pitch: side 0 attacks towards +x. A club keeps its number all
// match: club 0 began on side 0. The score array is reversed: element 1 is club 0. A slot is a controller.
public sealed partial class SimpleGameManager
{
    /// <summary>The club that plays on a side now. The mapping is symmetric, so it also gives a club's side.</summary>
    public int ClubOf(int side) => isSecondTime ? 1 - side : side;

    /// <summary>Index into <c>score</c> for the club on that side.</summary>
    public int ScoreElementOf(int side) => 1 - ClubOf(side);

    public int GoalsOf(int side) => score[ScoreElementOf(side)];

    /// <summary>AI difficulty per club; null uses the match's difficulty.</summary>
    public matchData.Difficulty?[] clubDifficulty = new matchData.Difficulty?[2];

    /// <summary>AI difficulty of the club that plays on that side now.</summary>
    public matchData.Difficulty DifficultyOf(int side) => clubDifficulty[ClubOf(side)] ?? matchData.Instance.difficulty;
}
