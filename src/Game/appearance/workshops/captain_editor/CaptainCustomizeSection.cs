namespace Sevens.Appearance;

/// <summary>One tab of the captain editor: makes the buttons of its items, asks before one is bought, and dresses the preview.</summary>
public abstract class CaptainCustomizeSection : Component
{
    public const int ItemsPerRow = 3;

    private const float ChosenScale = 1.5f, ScaleSeconds = 0.5f;

    /// <summary>Its children are the rows of the item grid.</summary>
    public SceneObject Container = null!;

    public SceneObject PrefabItem = null!;
    public List<CaptainContentItem> Items = [];
    public CaptainCustomizeManager manager = null!;

    /// <summary>The anchor of the preview model.</summary>
    public SceneObject player = null!;

    public CaptainConfirmBuy BuyUI = null!;

    /// <summary>The buttons, in the order of <see cref="Items"/>.</summary>
    public List<CaptainItem> CapItems = [];

    private int itemToBuy;

    /// <summary>What a press on the item with this index does.</summary>
    protected virtual void Choose(int item) { }

    protected override void OnFirstFrame()
    {
        for (int i = 0; i < Items.Count; i++)
        {
            var row = Container.Transform.ChildAt(i / ItemsPerRow).Object;
            var item = PrefabItem.Clone(row).Get<CaptainItem>()!;
            var place = (RectTransform)item.Transform;
            place.AnchoredPosition += new Vector2(i % ItemsPerRow * ((RectTransform)row.Transform).Size.X / ItemsPerRow, 0);
            item.Object.Add<ScrolleableSelectable>(scroll =>
            {
                scroll.rootTransform = row;
                scroll.vertical = true;
            });
            item.Initialize(Items[i], i);
            item.action.AddListener(Choose);
            CapItems.Add(item);
        }
    }

    protected void CheckBuy(int item)
    {
        if (CapItems[item].buyed)
        {
            CapItems[item].Equip();
            return;
        }

        itemToBuy = item;
        BuyUI.onAccept.RemoveAdded();
        BuyUI.onAccept.Add(Buy);
        BuyUI.Object.Active = true;
    }

    private void Buy() => CapItems[itemToBuy].Buy();

    /// <summary>Shows the edited record on the preview, without any item.</summary>
    protected skinner Dress()
    {
        var dresser = player.GetBelow<skinner>()!;
        dresser.ShowSquadMember(matchData.Instance.homeTeam.country!, manager.jugador, isKeeper: false);
        return dresser;
    }

    /// <summary>Chooses among the children of a picker and enlarges the chosen one.</summary>
    /// <param name="position">0 for the first child to 1 for the last; halfway between two gives the even one.</param>
    protected static int Pick(SceneObject picker, float position)
    {
        int chosen = (int)MathF.Round(Math.Clamp(position, 0, 1) * (picker.Transform.ChildCount - 1));
        for (int i = 0; i < picker.Transform.ChildCount; i++)
            Tweens.Scale(picker.Transform.ChildAt(i), i == chosen ? ChosenScale : 1, ScaleSeconds);
        return chosen;
    }
}
