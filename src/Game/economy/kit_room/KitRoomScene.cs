/*
 * Registers the kit room's menu and, in the callback, wires a lockerMenu to the places, labels and
 * buttons of its screen. Build fills the fields that lockerMenu works on from its first frame, and
 * lays out the category cards and the strip's slots with the same spacing. Clicks hand back a
 * card's index, so the room's arrays must keep the order in which the cards were made.
 */
using static Sevens.Economy.LockerDataContainer;

namespace Sevens.Economy;

/// <summary>Builds the kit room's scene, from the screen files "kit_room" and "kit_room_buy".</summary>
internal static class KitRoomScene
{
    public const string Name = "Kit Room";

    /// <summary>
    /// Counts the categories and the strip's slots alike. AddCategory looks up the table below by
    /// card index, so a sixth card without a sixth entry would be out of range.
    /// </summary>
    private const int Cards = 5;
    private const float CardStep = 338;

    /// <summary>
    /// Stands in screen order, not in the order of the locker's rows, which run 4, 1, 2, 0, 3 here.
    /// The null of the jerseys is not looked up, as their shelf starts at entry 0 and not at the
    /// regular item.
    /// </summary>
    private static readonly (int Row, string TitleKey, string? DefaultKey, string Event)[] categories =
    [
        (lockerAccessoriesID, "captain/head", "Regular accessory", GameEvents.LockerAccessories),
        (lockerJerseyID, "kit room/shirts", null, GameEvents.LockerJerseys),
        (lockerBallID, "kit room/balls", "Regular ball", GameEvents.LockerBalls),
        (lockerSnickersID, "captain/sneakers", "Regular sneaker", GameEvents.LockerSnickers),
        (lockerCheersID, "captain/cheer", "Regular cheer", GameEvents.LockerCheers),
    ];

    public static void Register() => StandAloneMenu.Register(Name, menu => menu.Object.Add<lockerMenu>(room => Build(menu, room)));

    private static void Build(StandAloneMenu menu, lockerMenu room)
    {
        var screen = menu.Layout("kit_room");
        room.lockerDataContainer = menu.locker;
        room.PrincipalContainer = screen.Place("principal");
        room.strip = screen.Place("strip");
        room.categories = [.. screen.Repeat("category", Cards, CardPlace).Select((card, i) => AddCategory(room, card, i))];
        room.itemsContainers = [.. screen.Repeat("slot", Cards, CardPlace).Select((card, i) => AddSlot(room, card, i))];
        room.ExitButton = room.AddExitButton(screen);
        room.toLeftArrow = room.AddArrow(screen, "left", MenuKey.Previous);
        room.toRightArrow = room.AddArrow(screen, "right", MenuKey.Next);
        room.shelfTitle = screen.Find<Label>("shelf");
        room.compradoAnimator = screen.FindPlace("stamp");
        room.buyConfirmation = MenuDialog.AddTo(menu, "kit_room_buy");
        room.userStatsProfile = menu.Object.Add<userStats>(stats =>
        {
            stats.userName = screen.Find<Label>("name");
            stats.coins = screen.Find<Label>("coins");
            stats.present = screen.Find<Label>("present");
            stats.win = screen.Find<Label>("win");
            stats.lose = screen.Find<Label>("lose");
            stats.draw = screen.Find<Label>("draw");
        });
    }

    private static Vector2 CardPlace(int index) => new(index * CardStep, 0);

    private static lockerMenu.Category AddCategory(lockerMenu room, SceneObject card, int index)
    {
        var (row, title, regular, sound) = categories[index];
        card.Name = title;
        ScreenLayout.Find<Label>(card, "title").Key = title;
        room.OnClick(card.Get<Button>()!, () => room.ShowUpgrades(index));
        return new lockerMenu.Category(row, title, regular, sound, card.Add<buttonMenu>(), LockerPreview.AddTo(card));
    }

    private static lockerItem AddSlot(lockerMenu room, SceneObject card, int index) => card.Add<lockerItem>(slot =>
    {
        card.Name = $"slot {index}";
        // Passes the slot and not an entry, because the strip pages: with firstShown at 3, slot 2
        // selects entry 5.
        room.OnClick(card.Get<Button>()!, () => room.ClickSlot(index));
        slot.button = card.Add<buttonMenu>();
        slot.preview = LockerPreview.AddTo(card);
        slot.texto = ScreenLayout.Find<Label>(card, "title");
        slot.precio = ScreenLayout.Find<Label>(card, "price");
        // The slot's state switches these four. An item that is too dear shows both the coin and
        // its own mark.
        slot.coinImage = card.Child("coin")!;
        slot.Buyed = card.Child("bought")!;
        slot.Equiped = card.Child("equipped")!;
        slot.notEnough = card.Child("too dear")!;
    });
}
