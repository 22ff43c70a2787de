/*
 * Registers a builder for each piece of the locker's screens and wires up what the builders make.
 * BuildColumn turns the table of places into column buttons grouped by screen, and the panel
 * builders each set up a LockerPanel. The column holds no reference to a panel: LockerColumn looks
 * it up by screen id when needed, then calls the First, Entry and hint delegates set here. A panel
 * likewise reaches its figure through panel.Figure, which searches by piece id on each call. The
 * ids given here must therefore match on both sides.
 */
using static Sevens.App.ScreensUIID;

namespace Sevens.Appearance;

/// <summary>Builds the pieces of the five screens of "My captain": the column of places, the two figures and the five panels.</summary>
internal static class LockerScreens
{
    private const int ShirtNumbers = 100;
    private const string StripHint = "<sprite=UILeft><sprite=UIRight>  <text=captain/change>";

    /// <summary>The column from the top: each button's text key, its screen and its kind of item. The screens' order is that of "next".</summary>
    private static readonly (string Key, ScreensUIID Screen, string Kind)[] places =
    [
        ("captain/name", screen_character_customization_name, "name"),
        ("captain/hair", screen_character_customization_hair, "hair1"),
        ("captain/beard", screen_character_customization_hair, "hair2"),
        ("captain/head", screen_character_customization_accesories, "head"),
        ("captain/torso", screen_character_customization_accesories, "torso"),
        ("captain/hands", screen_character_customization_accesories, "hands"),
        ("captain/legs", screen_character_customization_accesories, "legs"),
        ("captain/sneakers", screen_character_customization_snickers, "snicker"),
        ("captain/cheer", screen_character_customization_cheer, "cheer"),
    ];

    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.character_customization_mode_title, BuildColumn);
        // The id is also stored in the figure, because CaptainFigure.Of tells the two apart by it
        // while a screen change shows both.
        foreach (var figure in new[] { ComponentUIID.player_customization, ComponentUIID.player_customization_accessories })
            MenuScene.AddPiece(figure, piece => CaptainFigure.Build(piece, figure));
        MenuScene.AddPiece(ComponentUIID.customization_name, BuildName);
        MenuScene.AddPiece(ComponentUIID.customization_hair, BuildHair);
        // The accessories are tried on by the second figure, so the returned panel's figurePiece
        // is replaced; the other panels keep the default.
        MenuScene.AddPiece(ComponentUIID.customization_accesories, static piece =>
            BuildItems(piece, "customization_items", screen_character_customization_accesories, "accessories").figurePiece = ComponentUIID.player_customization_accessories);
        MenuScene.AddPiece(ComponentUIID.customization_snickers, static piece => BuildItems(piece, "customization_items", screen_character_customization_snickers, "sneakers"));
        MenuScene.AddPiece(ComponentUIID.customization_cheers, BuildCheers);
    }

    private static void BuildColumn(MenuPiece piece)
    {
        piece.Layout("character_customization_mode_title");
        var root = piece.Root;
        root.Add<EnteredSideways>(); // or down from a panel's last row would jump to "Training", at the other side of the screen
        var handler = root.Add<CustomizationButtonsHandler>();
        var column = root.Add<LockerColumn>(column =>
        {
            column.handler = handler;
            column.exit = root.Add<ExitCustomizationHandler>();
            column.training = piece.Find<Button>("training/title");
            column.hints = piece.Find<Label>("hints");
            column.next = root.Add<GoToNextCustomization>(next =>
            {
                next.handler = handler;
                next.gotoScreen = root.Add<GoToScreenUI>(static door => door.setGameMode = false);
            });
        });

        // GroupBy keeps the order in which screens first appear in the table, so "next" runs name,
        // hair, accessories, sneakers, cheer and then name again. The nine places form groups of
        // 1, 2, 4, 1 and 1.
        foreach (var ofScreen in places.GroupBy(static place => place.Screen))
        {
            var choices = new SceneObject(ofScreen.Key.ToString(), root).Add<SelectAccessoryButton>();
            // The handler finds a screen's cover by the index of its name, so both lists must grow
            // together. They must be filled before the handler is enabled: it falls back to index
            // 0 for an unknown screen, which an empty list lacks.
            handler.scenesNames.Add(ofScreen.Key.ToString());
            handler.covers.Add(choices.Object);
            foreach (var (key, screen, kind) in ofScreen)
            {
                // The mark has no picture; it only carries state. LockerColumn.OpenPlace searches
                // for the shown mark, and LockerPlace draws its button sunk from it.
                var mark = new SceneObject(kind, choices.Object);
                var place = piece.Find<Button>(key).Object.Add<LockerPlace>(place =>
                {
                    place.screen = screen;
                    place.kind = kind;
                    place.choices = choices;
                    place.mark = mark;
                });
                place.Button.Clicked.Add(() => column.Open(place));
                choices.buttons.Add(mark);
                column.places.Add(place);
            }

            // Each group starts with its first place open, so "next" leads to "hair1" or "head"
            // until LockerPlace.Mark picks another in that group.
            choices.activate(0);
        }

        piece.Open(column.training, PopUpUIID.popupUpgrades);
        piece.Back(column.Back);
    }

    private static void BuildName(MenuPiece piece)
    {
        var screen = piece.Layout("customization_name");
        var name = screen.Find<Label>("own name");
        name.Object.Add<DisplayName>(plate => plate.displayText = name);
        var pencil = screen.Find<Button>("pencil");
        pencil.Clicked.Add(NameEditor.AddTo(piece).Open);

        var numbers = ToolHandler.AddTo<TShirtNumbers>(screen.Object, "numbers", static numbers =>
        {
            var cell = numbers.window!.Card;
            cell.Add<UITextHandler>(handler => handler.text = cell.GetBelow<Label>(hidden: true)!);
            numbers.itemCount = ShirtNumbers;
            numbers.instantiateObject = (RectTransform)cell.Transform;
        });
        var panel = piece.Root.Add<LockerPanel>(panel =>
        {
            // Title and grid stay null here, so LockerPanel skips them when it is enabled or told
            // to show a place.
            panel.screen = screen_character_customization_name;
            panel.First = () => numbers.WornButton;
            panel.Entry = () => pencil;
            // LockerColumn asks for the hint each frame while the focus is in the panel, so the
            // text can follow the focus.
            panel.hint = () => Focus.Current == pencil ? "<sprite=Select>  <text=captain/change>" : StripHint;
        });
        GetTargetUIText.AddTo(Strip.AddTo(numbers), panel.Figure);
        ToneItemCreator.AddTo(screen.Object, "skin", IconToneItemHandler.Skin, panel.Figure);
        ToneItemCreator.AddTo(screen.Object, "hair tones", IconToneItemHandler.Hair, panel.Figure);
    }

    /// <param name="list">The name of a list in "content/IconsData".</param>
    private static LockerPanel BuildItems(MenuPiece piece, string file, ScreensUIID screen, string list)
    {
        var layout = piece.Layout(file);
        var panel = piece.Root.Add<LockerPanel>(panel =>
        {
            panel.screen = screen;
            panel.title = layout.Find<Label>("title");
        });
        // One grid serves several places: before it builds itself, LockerPanel.OnEnabled gives it
        // the open place's kind, such as "hair1" or "hair2".
        var grid = panel.grid = ToolItemCreator.AddTo(layout.Object, "IconsData/" + list, "", panel.Figure, turns: true);
        grid.scroller!.TakeScrollBar(layout.FindPlace("cards thumb"));
        // The index is read at each call, so the focus target follows the grid's present content.
        panel.First = panel.Entry = () => grid.scroller.ButtonAt(grid.EntryIndex);
        // PressOn yields "menu/choose" if no item matches the focused index, and also for an owned
        // cheer; other owned items yield "captain/wear".
        panel.hint = () => $"<sprite=Select>  <text={PressOn(grid)}>";
        return panel;
    }

    /// <summary>The key of the word for what a press does to the focused card.</summary>
    private static string PressOn(ToolItemCreator grid) => grid.items.ElementAtOrDefault(grid.scroller!.Focused) switch
    {
        { state: IconItemHandler.state_type.toBuy } => "buy",
        { state: IconItemHandler.state_type.equipped } worn => worn.TakeOffKey,
        { state: IconItemHandler.state_type.owned } item when ItemId.Kind(item.itemID) != "cheer" => "captain/wear",
        _ => "menu/choose",
    };

    private static void BuildHair(MenuPiece piece)
    {
        var panel = BuildItems(piece, "customization_hair", screen_character_customization_hair, "hair");
        var tones = ToneItemCreator.AddTo(piece.Content, "hair tones", IconToneItemHandler.Hair, panel.Figure);
        // Kept in a local first, because the new delegate would otherwise call itself without end
        // through panel.hint.
        var itemHint = panel.hint;
        panel.hint = () => IsOnTones() ? StripHint : itemHint() + "     <sprite=UIWest>  <text=captain/colour>";

        // The tones lie below a long grid: one button leads there and back.
        piece.On("UIWest", () => NavigableButttonManager.Instance.FindAndSelect(IsOnTones() ? panel.First() : tones.scroller!.ButtonAt(tones.strip.Destination), "down", 0));

        // Relies on Focused being negative while the focus is outside the strip; both the hint and
        // the direction of "UIWest" depend on it.
        bool IsOnTones() => tones.scroller!.Focused >= 0;
    }

    private static void BuildCheers(MenuPiece piece)
    {
        var panel = BuildItems(piece, "customization_cheers", screen_character_customization_cheer, "cheers");
        var done = piece.Find<Button>(ExitCustomizationHandler.DoneButton);
        // The handler must sit on the button's own object: it compares that object's name with
        // DoneButton to report the guided run's last step as "customization_exit_btn". The
        // column's handler, on its root, reports "customization_back_btn".
        done.Clicked.Add(done.Object.Add<ExitCustomizationHandler>().OnClick);

        // The button lies below a long grid.
        piece.On("Options", done.Press);
        var itemHint = panel.hint;
        panel.hint = () => itemHint() + "     <sprite=Options>  <text=menu/done>";
    }
}
