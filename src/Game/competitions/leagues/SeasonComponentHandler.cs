/*
 * Fills one table row from a TeamSeassonData. LigueToolHandler calls Show for each row in sorted
 * order, and the row's numberId, not its place, tells whether it is the player's.
 */
namespace Sevens.Competitions;

/// <summary>One row of the league table.</summary>
public sealed class SeasonComponentHandler : Component
{
    public Label position = null!, team = null!, games = null!, win = null!, draw = null!, lose = null!, goalDif = null!, points = null!;
    public Image flag = null!;

    // Marks of the player's own row.
    public SceneObject ownTeam = null!, ownStar = null!;

    /// <summary>The trophy beside the leader.</summary>
    public SceneObject leader = null!;

    public void SetFlag(ScriptableCountry country) => flag.Sprite = country.uiFlag;

    /// <param name="place">Counts from 1.</param>
    public void Show(int place, LigueManager.TeamSeassonData row, Color ownFontColor)
    {
        int played = row.wins + row.draw + row.loses;
        SetFlag(row.ShownCountry);
        position.Text = place.ToString();
        team.Text = row.ShownName;
        points.Text = row.points.ToString();
        games.Text = played.ToString();
        win.Text = row.wins.ToString();
        draw.Text = row.draw.ToString();
        lose.Text = row.loses.ToString();
        // Three formats, for positive, negative and zero: 3 becomes "+3", -2 becomes "-2" and 0
        // stays "0".
        goalDif.Text = row.goalDif.ToString("+0;-0;0");
        // Before the first match day the top row leads only by sort order, so it gets no trophy.
        leader.Active = place == 1 && played > 0;
        ownTeam.Active = ownStar.Active = row.numberId == 0;
        // Only the player's row is recoloured; the others keep the colours of their card.
        if (row.numberId != 0)
            return;
        foreach (var text in new[] { position, team, games, win, draw, lose, goalDif, points })
            text.Color = ownFontColor;
    }
}
