namespace Sevens.Menus;

/// <summary>Puts both countries on a panel of the match: its second and third child are the flags, the next two the names.</summary>
public class FlagSetter : Component
{
    protected override void OnEnabled()
    {
        var game = SimpleGameManager.Instance;
        Show(game.team1.country, flag: 1, name: 3);
        Show(game.team2.country, flag: 2, name: 4);
    }

    private void Show(ScriptableCountry? country, int flag, int name)
    {
        if (country == null)
            return;
        if (ChildAt(flag)?.Get<RawImage>() is { } picture)
            picture.Texture = country.bandera;
        if (ChildAt(name)?.Get<Label>() is { } label)
            label.Text = country.shortName;
    }

    private SceneObject? ChildAt(int place) => place < Transform.ChildCount ? Transform.ChildAt(place).Object : null;
}
