namespace Sevens.Menus;

/// <summary>A side's seven shirts on the tactics board, with numbers and names.</summary>
public sealed class FormationBoard : Component
{
    private const float MoveSeconds = 0.25f;

    // In shares of the board's picture: one metre across and along the pitch, and the height of the own goal line.
    private const float Across = 0.015f, Along = 0.0135f, GoalLine = -0.39f;

    /// <summary>Metres from the centre spot to the goal line.</summary>
    private const float HalfLength = 66;

    /// <summary>The goalkeeper first.</summary>
    public List<RectTransform> shirts = [];

    /// <param name="board">Holds one shirt, which is copied for the others.</param>
    public static FormationBoard AddTo(RectTransform board) => board.Object.Add<FormationBoard>(made =>
    {
        var first = board.ChildAt(0).Object;
        made.shirts = [.. Enumerable.Range(0, PlacesOf(0).ChildCount).Select(i => (RectTransform)(i == 0 ? first : first.Clone(board.Object)).Transform)];
    });

    private static Transform PlacesOf(int formation) => Resources.Need<Template>($"Formation/formation{formation}").Root.Transform;

    public void Dress(matchData.Team team)
    {
        var country = team.country!;
        int side = team == matchData.Instance.homeTeam ? 0 : 1;
        for (int i = 0; i < shirts.Count; i++)
        {
            var shirt = ScreenLayout.Find<Image>(shirts[i].Object, "shirt");
            shirt.Sprite = i == 0 ? Resources.Need<Sprite>("Icons/shirt_plain") : country.ShirtIcon(team.camiseta);
            shirt.Color = i == 0 ? KitChoice.KeeperColorOf(team) : Color.White;
            ScreenLayout.Find<Label>(shirts[i].Object, "number").Text = skinner.ShirtNumberOf(country, i, side).ToString();
            var name = ScreenLayout.Find<Label>(shirts[i].Object, "name");
            name.IsPlain = true;
            name.Text = skinner.NameOf(country, i, side);
        }
    }

    public void Show(int formation, bool atOnce)
    {
        var places = PlacesOf(formation);
        var size = ((RectTransform)Transform).Size;
        for (int i = 0; i < shirts.Count; i++)
        {
            var place = places.ChildAt(i).LocalPosition;
            var at = new Vector2(place.Z * Across, GoalLine + (place.X + HalfLength) * Along) * size;
            if (atOnce)
                shirts[i].AnchoredPosition = at;
            else
                Tweens.Move(shirts[i], at, MoveSeconds);
        }
    }
}
