/*
 * Registers builders for the pack and surprise pop-ups with MenuScene, which are handed the pop-up
 * piece to fill. Each builder lays out the screen first, then adds the component that runs it and
 * wires the buttons to that component's methods. The three packs share one layout and differ in id
 * and colour. A surprise leads from SurpriseHandler, through an advert, to the reward pop-up,
 * which is handed the drawn amount after it opens.
 */
namespace Sevens.Economy;

/// <summary>Builds the pop-ups of the three packs and of the surprise.</summary>
internal static class OfferPopUps
{
    private const float LineGap = 16;

    public static void Register()
    {
        MenuScene.AddPopUp(PopUpUIID.popupPack001, static popUp => BuildPack(popUp, "pack001", "grass"));
        MenuScene.AddPopUp(PopUpUIID.popupPack002, static popUp => BuildPack(popUp, "pack002", "lagoon"));
        MenuScene.AddPopUp(PopUpUIID.popupPack003, static popUp => BuildPack(popUp, "pack003", "plum"));
        MenuScene.AddPopUp(PopUpUIID.popupSurprise, BuildSurprise);
        MenuScene.AddPopUp(PopUpUIID.popupSurpriseReward, BuildReward);
    }

    private static void BuildPack(MenuPiece popUp, string packID, string color)
    {
        popUp.Layout("popupPack");
        popUp.Place("rays").Add<Spin>();
        popUp.Find<Image>("bag").Sprite = Resources.Need<Sprite>("Icons/" + packID);
        popUp.Find<Image>("title plate").Color = Style.Color(color);
        popUp.Find<Label>("title").Say("packs/" + packID);
        // The callback fills the fields that Pack.OnEnabled reads: the id, the labels, the
        // countdown and the line lists.
        var pack = popUp.Root.Add<Pack>(pack =>
        {
            pack.ThisPack = packID;
            pack.timeText = new Countdown(popUp.Find<Label>("time left"));
            pack.priceText = popUp.Find<Label>("cost");
            pack.discountText = popUp.Find<Label>("discount");
            pack.drinksAmount = popUp.Find<Label>("energy");
            // The count comes from the same list that Pack later pairs with these images and texts
            // by index.
            AddLines(pack, popUp.Place("line"), new PackContents(packID).Lines.Count);
        });
        popUp.Find<Button>("buy").Clicked.Add(pack.Buy);
        popUp.Close("menu/no");
    }

    /// <summary>Shares the template's width among the lines.</summary>
    private static void AddLines(Pack pack, SceneObject template, int count)
    {
        var room = (RectTransform)template.Transform;
        float step = (room.Size.X + LineGap) / count;
        for (int i = 0; i < count; i++)
        {
            var line = (RectTransform)template.Clone(template.Parent).Transform;
            line.Size = room.Size with { X = step - LineGap };
            line.AnchoredPosition += new Vector2((i - (count - 1) / 2f) * step, 0);
            var name = ScreenLayout.FindPlace(line.Object, "description");
            name.Size = name.Size with { X = step - LineGap };
            pack.images.Add(ScreenLayout.Find<Image>(line.Object, "picture"));
            pack.texts.Add(name.Object.Get<Label>()!);
            // The index fits because the lists start empty and each pass adds one entry to both.
            pack.texts[i].WrapsIfTight = true;
        }

        // The template goes last, since each line is cloned from it.
        template.Destroy();
    }

    private static void BuildSurprise(MenuPiece popUp)
    {
        popUp.Layout("popupSurprise");
        popUp.Place("rays").Add<Spin>();
        var surprise = popUp.Root.Add<SurpriseHandler>(it =>
        {
            it.objectSoft = popUp.Place("Icons/coins");
            it.objectHard = popUp.Place("Icons/bills");
            it.objectEnergy = popUp.Place("Icons/energy");
        });
        popUp.Find<Button>("shop/watch").Clicked.Add(surprise.OnClick);
        popUp.Close("menu/no");
    }

    private static void BuildReward(MenuPiece popUp)
    {
        popUp.Layout("popupSurpriseReward");
        popUp.Place("rays").Add<Spin>();
        var reward = popUp.Root.Add<SurpriseRewardHandler>(it =>
        {
            it.objectSoft = popUp.Place("Icons/coins");
            it.objectHard = popUp.Place("Icons/bills");
            it.objectEnergy = popUp.Place("Icons/energy");
        });
        // Only the label is set here; SurpriseHandler.GiveReward passes amount and kind through
        // setVariables.
        reward.rewardCuantityText = popUp.Find<Label>("amount");
        popUp.Find<Button>("progress/claim").Clicked.Add(reward.OnClick);
        // Back gets an empty action, and no close button is wired as in the other pop-ups.
        popUp.Back(static () => { });
    }
}
