namespace Sevens.Economy;

/// <summary>The tab "Kit" of "My team": keeps the two shirts, the flag and the captain in step with the chosen country and kit.</summary>
public sealed class KitPage : Component
{
    public FigureView captain = null!;
    public Image flag = null!;
    public ChangeShirt changer = null!;

    /// <summary>For the first and the second kit: its picture, and the mark of the one in use.</summary>
    public Image[] shirts = [];

    public SceneObject[] marks = [];

    private (ScriptableCountry?, int) shown;

    public void Choose(int kit)
    {
        if (OwnTeam.Kit == kit)
            return;

        // Both directions swap the two kits; they differ in where they lead from a kit of the kit room.
        changer.player = captain.dresser;
        if (kit == 1)
            changer.ChangeShirtUp();
        else
            changer.ChangeShirtDown();
    }

    protected override void OnEnabled() => shown = default;

    protected override void OnLateFrame()
    {
        var (country, worn) = (OwnTeam.Country, OwnTeam.Kit);
        if (shown == (country, worn))
            return;
        shown = (country, worn);
        StoreCard.Show(flag, country.uiFlag);
        for (int kit = 0; kit < shirts.Length; kit++)
        {
            StoreCard.Show(shirts[kit], country.ShirtIcon(kit));
            marks[kit].Active = kit == worn;
        }

        captain.DressAsCaptain();
    }
}
