using System.Reflection;

namespace Sevens.Competitions;

/// <summary>
/// Base of the league and cup records, which store their teams as columns: one array per field of <see cref="PlayerInfoAux"/>,
/// matched by name. Team 0 is the player.
/// </summary>
public abstract class TeamRoster
{
    /// <summary>Columns whose profile field has another name.</summary>
    private static readonly Dictionary<string, string> renamed = new()
    {
        ["countrys"] = nameof(PlayerInfoAux.country),
        ["userName"] = nameof(PlayerInfoAux.username),
        ["hublineId"] = nameof(PlayerInfoAux.hublineID),
        ["fbID"] = nameof(PlayerInfoAux.fbId),
        ["steamID"] = nameof(PlayerInfoAux.steamId),
        ["qorID"] = nameof(PlayerInfoAux.qorId),
    };

    /// <summary>Older files lack these columns, or have shorter ones.</summary>
    private static readonly string[] optional = ["steamID", "qorID", "lvl"];

    /// <summary>The countries as stored. Screens and matches use <see cref="CountryOf"/>.</summary>
    protected abstract string?[] Countries { get; }

    /// <summary>Short name of the country that a team plays for. The player's is his current one.</summary>
    public string CountryOf(int team) => (team == 0 ? Rivals.OwnCountry : ScriptableCountry.FindOrFirst(Countries[team])).shortName;

    /// <summary>A team's profile. Fields without a column keep their defaults; so does the level of a team from an older file.</summary>
    public PlayerInfoAux GetProfile(int team)
    {
        var profile = new PlayerInfoAux { steamId = "", qorId = "" };
        foreach (var (column, field) in Columns())
        {
            var values = (Array)column.GetValue(this)!;
            if (team < values.Length)
                field.SetValue(profile, values.GetValue(team) ?? "");
        }

        profile.country = CountryOf(team);
        profile.displayName = profile.username;
        return profile;
    }

    /// <summary>Fills every column: the player's names and country first, then the first rivals of the list.</summary>
    protected void SetTeams(int teams, PlayerInfoAux[] rivals)
    {
        var player = TavrelBack.Instance.CurrentPlayer ?? new KvPlayer();
        var own = new PlayerInfoAux
        {
            country = Rivals.OwnCountry.shortName, username = player.displayName,
            hublineID = player.hublineID, fbId = player.fbID, steamId = player.steamID, qorId = player.qorID,
        };
        foreach (var (column, field) in Columns())
        {
            var values = Array.CreateInstanceFromArrayType(column.FieldType, teams);
            if (renamed.ContainsKey(column.Name))
                values.SetValue(field.GetValue(own), 0);
            for (int team = 1; team < teams; team++)
            {
                var rival = rivals[team - 1];
                values.SetValue(column.Name == "userName" && !string.IsNullOrEmpty(rival.displayName) ? rival.displayName : field.GetValue(rival), team);
            }

            column.SetValue(this, values);
        }
    }

    /// <exception cref="FormatException">A column has the wrong length.</exception>
    protected void CheckColumns(int teams)
    {
        foreach (var (column, _) in Columns())
        {
            if (optional.Contains(column.Name))
                column.SetValue(this, column.GetValue(this) ?? Array.CreateInstanceFromArrayType(column.FieldType, 0));
            else
                Require(column.GetValue(this) is Array values && values.Length == teams, $"\"{column.Name}\" must have {teams} entries.");
        }
    }

    protected static void Require(bool holds, string message)
    {
        if (!holds)
            throw new FormatException(message);
    }

    private IEnumerable<(FieldInfo Column, FieldInfo Field)> Columns() =>
        from column in GetType().GetFields(BindingFlags.Public | BindingFlags.Instance)
        let field = typeof(PlayerInfoAux).GetField(renamed.GetValueOrDefault(column.Name, column.Name))
        where field != null
        select (column, field);
}
