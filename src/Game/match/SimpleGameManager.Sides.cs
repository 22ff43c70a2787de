namespace Sevens.Match;

// Who is who. A side is an end of the pitch: 0 attacks towards +x. A club keeps its number for the whole match: club 0 began
// on side 0. The score counts clubs backwards: element 1 is club 0. A slot is a person's controller.
public sealed partial class SimpleGameManager
{
    /// <summary>The club that plays on a side now; also the side on which a club plays.</summary>
    public int ClubOf(int side) => isSecondTime ? 1 - side : side;

    /// <summary>Where the goals of the club on that side are counted.</summary>
    public int ScoreElementOf(int side) => 1 - ClubOf(side);

    public int GoalsOf(int side) => score[ScoreElementOf(side)];

    /// <summary>How well the computer plays for each club, where it is not the same for both.</summary>
    public matchData.Difficulty?[] clubDifficulty = new matchData.Difficulty?[2];

    /// <summary>It follows the club at half-time.</summary>
    public matchData.Difficulty DifficultyOf(int side) => clubDifficulty[ClubOf(side)] ?? matchData.Instance.difficulty;
}
