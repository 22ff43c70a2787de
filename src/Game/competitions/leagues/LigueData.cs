namespace Sevens.Competitions;

/// <summary>A league season as its file stores it. Each array has one entry per team; team 0 is the player.</summary>
public sealed class LigueData : TeamRoster
{
    /// <summary>Server time of the last recorded match day, in <see cref="LigueManager.DateFormat"/>. Null or empty: not set.</summary>
    public string? lastMatchDate;

    /// <summary>Match days recorded so far.</summary>
    public int matchDay;

    public string?[] countrys = [], userName = [], hublineId = [], fbID = [], steamID = [], qorID = [];
    public int[] win = [], draw = [], lose = [], goalDif = [];

    // ---- the rivals' captains; the player's entries stay empty

    public int[] shirtNumber = [], Ball = [], Snickers = [], Cheer = [], Accessory = [], hair1 = [], hair2 = [];
    public string?[] extraHair = [];
    public int[] head = [], leg = [], legType = [], torso = [], torsoType = [], hand = [], handType = [], stadium = [], colorHair = [], colorSkin = [];

    /// <summary>The rivals' levels when it began; empty in files of older versions.</summary>
    public int[] lvl = [];

    protected override string?[] Countries => countrys;

    /// <summary>A season in which nobody has played yet.</summary>
    public static LigueData Create(int teams, PlayerInfoAux[] rivals)
    {
        var season = new LigueData();
        season.SetTeams(teams, rivals);
        season.win = new int[teams];
        season.draw = new int[teams];
        season.lose = new int[teams];
        season.goalDif = new int[teams];
        return season;
    }

    /// <exception cref="FormatException">The text is not a season of that many teams.</exception>
    public static LigueData Parse(string json, int teams)
    {
        var season = JsonRecord.Read<LigueData>(json);
        season.CheckColumns(teams);
        Require(season.goalDif?.Length == teams, $"\"goalDif\" must have {teams} entries.");
        Require(season.matchDay >= 0 && season.matchDay <= teams, $"There is no match day {season.matchDay}.");
        return season;
    }

    /// <summary>Writes "Match day 3 of 7", or that the season is over.</summary>
    public void ShowMatchDay(Label label)
    {
        int days = countrys.Length - 1;
        label.Say(matchDay < days ? "league/match day" : "league/over", (matchDay + 1).ToString(), days.ToString());
    }
}
