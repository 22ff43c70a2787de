namespace Sevens.Economy;

/// <summary>A formation on its strip. The one under the marker is the team's.</summary>
public sealed class IconFormationsHandler : StoreCard
{
    public Strip scroll = null!;

    public void SetScroll(Strip strip) => scroll = strip;

    public override void OnClick() => scroll.ScrollTo(ItemId.Number(itemID) / MathF.Max(1, scroll.Count - 1));

    public void OnSelect() => OwnTeam.Formation = ItemId.Number(itemID);
}
