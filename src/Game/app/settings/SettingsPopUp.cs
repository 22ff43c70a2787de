/*
 * Registers the settings pop-up and the small one for the number of buttons, each with a builder
 * that lays out its pieces and wires its buttons. Build makes the pages and option rows before
 * SettingsManager, which needs them, and wires tabs and buttons last, because they call its
 * methods. The general and match pages sit inside the main list, while controls, language and
 * debug sit beside it in the frame. Hiding the list for one of those three therefore hides both
 * list pages with it.
 */
namespace Sevens.App;

/// <summary>Builds the settings and the small pop-ups that belong to them.</summary>
internal static class SettingsPopUp
{
    public static void Register()
    {
        MenuScene.AddPopUp(PopUpUIID.popupSettings, Build);
        MenuScene.AddPopUp(PopUpUIID.popupControllerMobile, BuildButtonChoice);
    }

    private static void Build(MenuPiece popUp)
    {
        var frame = popUp.Layout("popupSettings").Object;
        frame.Add<ShowsPurse>();
        var list = RectTransform.Make("main list", frame).Fill().Object;
        var general = Page("general", list);
        var match = Page("match", list);
        var controls = Page("controls", frame);
        var language = Page("language", frame);
        var debug = Page("debug", frame);
        var hints = ScreenLayout.FindPlace(frame, "hints");
        // ChildCount is read at this moment, so this has to follow the Page calls that add
        // children to the frame.
        hints.SiblingIndex = frame.Transform.ChildCount - 1; // over the coaches

        var options = OptionsScreen.AddRows(popUp.Root, frame);
        // Back goes to settings.Back instead, which decides between closing the credits and
        // closing the pop-up.
        options.answersBack = false;
        // The fields are set in the callback because OnCreated already uses options, the lists and
        // debugButton.
        var settings = popUp.Root.Add<SettingsManager>(settings =>
        {
            settings.options = options;
            settings.MainMenuMobile = [list];
            settings.LanguagesMenu = [language.Object];
            settings.controllers = controls.Object;
            settings.debugContainer = debug.Object;
            // AddTabs looks up the same name for the debug tab, so when DebugMode is off and this
            // is hidden, Turn skips that tab.
            settings.debugButton = popUp.Place("tab debug");
        });
        popUp.Back(settings.Back);

        // The order fixes the tab indices, and index 0, general, is the one shown at each opening.
        // General and match need no extra step, since ShowMainList leaves their parent list
        // visible.
        AddTabs(popUp, settings, frame,
            ("general", general, null), ("controls", controls, settings.ShowControls), ("match", match, null),
            ("language", language, settings.ShowLanguages), ("debug", debug, settings.ShowDebug));

        general.Find<Button>("credits").Clicked.Add(settings.Credits);
        general.Find<Button>("quit").Clicked.Add(settings.Quit);
        popUp.On("Options", settings.Credits, frame);
        AddControls(popUp, controls, settings);
        language.Object.Add<LanguageButtons>(buttons => buttons.settings = settings);
        ToolHandler.AddTo<DebugEntryGrid>(debug.Object, "entries");

        static ScreenLayout Page(string name, SceneObject parent) => ScreenLayout.Build("popupSettings_" + name, parent);
    }

    private static void AddTabs(MenuPiece popUp, SettingsManager settings, SceneObject frame, params (string Name, ScreenLayout Page, Action? Show)[] pages)
    {
        // OnEnabled shows tab 0, so the row must not be enabled before the loop below has filled
        // tabs.
        var row = popUp.Root.Add<SettingsTabs>(row => row.settings = settings);
        foreach (var (index, (name, page, show)) in pages.Index())
        {
            var tab = popUp.Find<Button>("tab " + name);
            // The loop variable is new in each pass, so each handler keeps the number of its own
            // tab.
            tab.Clicked.Add(() => row.Choose(index));
            row.tabs.Add((tab, page, show));
        }

        popUp.On("Previous", () => row.Turn(-1), frame);
        popUp.On("Next", () => row.Turn(1), frame);
    }

    private static void AddControls(MenuPiece popUp, ScreenLayout page, SettingsManager settings)
    {
        var scheme = page.Object.Add<ControllersMenu>(scheme =>
        {
            scheme.options = settings.options;
            scheme.typeText = settings.options.controller_text;
            scheme.joyXbox = popUp.Place("xbox pad");
            scheme.joyPs4 = popUp.Place("psx pad");
            scheme.keyboard = popUp.Place("keyboard");
        });
        // The direction of the step is ignored: either way calls Changetype.
        popUp.Place("controller").Get<ChoiceRow>()!.Step = _ => scheme.Changetype();
        popUp.Open("how many buttons", PopUpUIID.popupControllerMobile);

        page.Find<Button>("menu/school").Clicked.Add(settings.GoToTutorial);
    }

    private static void BuildButtonChoice(MenuPiece popUp)
    {
        popUp.Layout("popupControllerMobile");
        var choice = popUp.Root.Add<SetMobileControlls>();
        var few = popUp.Find<Button>("settings/few buttons");
        var all = popUp.Find<Button>("settings/all buttons");
        foreach (var button in new[] { few, all })
        {
            popUp.Close(button);
            button.Clicked.Add(() =>
            {
                // Gives true for few and false for all. Save comes after it, so that the new value
                // is the one written.
                choice.SetControllsEasy(button == few);
                PlayerSaveData.Instance.Save();
            });
        }

        popUp.Root.Add<ButtonChoiceMark>(mark =>
        {
            mark.few = few;
            mark.all = all;
        });
    }

    /// <summary>Ticks the choice that is in use and starts the focus there.</summary>
    private sealed class ButtonChoiceMark : Component
    {
        public Button few = null!, all = null!;

        protected override void OnEnabled()
        {
            // Read at each enabling, because a click in this pop-up changes the value. If it is
            // true, few gets the tick and the focus, and all loses its tick.
            bool isEasy = PlayerSaveData.Instance.easyController;
            few.Object.Child("tick")!.Active = isEasy;
            all.Object.Child("tick")!.Active = !isEasy;
            Object.Get<PopUpSelectButtonHandler>()!.Select = isEasy ? few : all;
        }
    }
}
