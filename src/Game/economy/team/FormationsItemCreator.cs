/*
 * Fills the strip with formation cards and opens it at the saved formation, whose index is first
 * clamped to the loaded list and written back to OwnTeam.
 */
namespace Sevens.Economy;

/// <summary>The strip of formations. Each showing opens it on the saved one.</summary>
public sealed class FormationsItemCreator : CatalogGrid<IconCustomization, IconFormationsHandler>
{
    public Strip strip = null!;

    protected override void OnEnabled() => OnAccessoryClick();

    public void OnAccessoryClick()
    {
        Load();
        int saved = OwnTeam.Formation = Math.Clamp(PlayerSaveData.Instance.formationSelected, 0, icons.Count - 1);
        Start();
        // The position is a share of the strip: index 2 among 5 cards gives 2 / 4 = 0.5.
        strip.OpenAt(saved / MathF.Max(1, items.Count - 1));
        ChainLeftAndRight(static card => card.button!);
        items[0].button!.Object.Add<SelectOnLoad>();
    }

    protected override void Fill(IconFormationsHandler card, IconCustomization record, int i)
    {
        card.SetID(record.itemID);
        card.SetDescription(record.description);
        card.SetScroll(strip);
    }
}
