namespace Sevens.Competitions;

/// <summary>The player's last recorded league match: short names of the countries, and goals as text. Nothing reads it.</summary>
public sealed class SeassonResult
{
    private static readonly GameSlot<SeassonResult> instance = new(static () => new SeassonResult());

    public string team1 = "", team2 = "";
    public string result1 = "0", result2 = "0";

    public static SeassonResult GetInstance() => instance.Value;

    public void Note(string? ownCountry, int ownGoals, string? otherCountry, int otherGoals)
    {
        team1 = ownCountry ?? "";
        result1 = ownGoals.ToString();
        team2 = otherCountry ?? "";
        result2 = otherGoals.ToString();
    }
}
