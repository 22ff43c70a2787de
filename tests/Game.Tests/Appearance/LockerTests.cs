/*
 * Plays through the captain's customization screens as a player would, by pad, keys or mouse, and
 * then looks at the saved record, the wardrobe and the match. TestMenu drives the menu, and Hands
 * turns one intention, such as choosing a control or stepping along a strip, into the input of the
 * device under test. The tests start from a prepared record, act, and compare. Much of the state
 * is shared through singletons such as PlayerSaveData and matchData, so a record has to be
 * prepared before the screen that reads it opens.
 */
namespace Sevens.Tests.Appearance;

/// <summary>The five screens of "My captain".</summary>
public sealed class LockerTests
{
    /// <summary>
    /// The tests that need just the name, number and skin panel open here directly.
    /// </summary>
    private const string NameScreen = "screen_character_customization_name";

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    private static string OwnName => TavrelBack.Instance.CurrentPlayer!.displayName;

    [Theory]
    [InlineData("pad")]
    [InlineData("keys")]
    [InlineData("mouse")]
    public void He_is_renamed_and_dressed_and_plays_like_that(string device)
    {
        // The start values make the results below countable: two steps from number 55 give 57, and
        // two steps from the first skin colour, index 0, give colorSkin 2.
        var menu = TestMenu.Open(prepare: static () =>
        {
            TestBackend.LogIn("Abc");
            Record.camisetaNumber = 55;
            Wardrobe.Wear(UtilsTools.ReadItems<IconCustomization>("IconsData/skinColor")[0].itemID);
        });
        var hands = new Hands(menu, device);

        hands.Choose("menu/locker");
        hands.Choose("pencil");
        // The first letter replaces the old name Abc. A capital is written at the start and after
        // the space, so D, space, J, O becomes "D Jo".
        hands.Choose("D");
        hands.Choose(" ");
        hands.Choose("J");
        hands.Choose("O");
        hands.Choose("menu/done");
        // The editor closes some time after Done, and the strips can't be used before it is gone.
        menu.Until(static () => Scenes.Find<NameEditor>() == null);
        hands.StepRight(menu.Find<ScrollList>("numbers"), 2);
        hands.StepRight(menu.Find<ScrollList>("skin"), 2);
        string[] items = [hands.WearSecond("captain/hair"), hands.WearSecond("captain/head"), hands.WearSecond("captain/cheer")];
        // The look is taken while the figure is still on the screen, to be compared with the
        // captain on the pitch after the menu has been left.
        var inMenu = LookOf(Scenes.Find<FigureView>()!.dresser);
        hands.Finish();

        Assert.Equal(("screen_start", "D Jo", 57, 2), (menu.Screen, OwnName, Record.camisetaNumber, matchData.Instance.items[0].colorSkin));
        Assert.All(items, static item => Assert.Equal(PlayerSaveData.state_type.equiped, Wardrobe.StateOf(item)));
        Assert.Contains("medal008", Record.PP_Medal_Achieved);

        menu.PlayQuickMatch(device);
        // Index 5 is the captain's place in a team of seven.
        var captain = SimpleGameManager.Instance.players[0][5];
        Assert.Equal(57, captain.shirtnumber);
        Assert.Equal(inMenu, LookOf(captain.Object.GetBelow<skinner>()!));
        Assert.Empty(menu.Errors);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(1)] // his keeper's: he takes another
    [InlineData(50)]
    [InlineData(99)]
    public void The_picker_opens_on_the_saved_number_and_he_wears_it_in_every_country(int number)
    {
        var menu = TestMenu.Open(NameScreen, () => Record.camisetaNumber = number);
        menu.Seconds(1.5f);
        // The strip's index and the focused control must agree, or the first press to the side
        // would start from another number than the one shown.
        Assert.Equal((number, $"{number}"), (menu.Find<Strip>("numbers").Index, menu.Focused));

        var match = TestMatch.Load(seed: (ulong)number, settings: _ => Record.camisetaNumber = number);
        Assert.Equal(number, match.Player(0, 5).shirtnumber);
        // Seven different numbers among seven players mean that nobody shares the captain's,
        // whichever he has chosen.
        Assert.Equal(7, Enumerable.Range(0, 7).Select(i => match.Player(0, i).shirtnumber).Distinct().Count());
        // The choice concerns his own team; the rival captain keeps the number from his country's
        // data.
        Assert.Equal(match.Manager.team2.country!.jugador[5].numeroCamiseta, match.Player(1, 5).shirtnumber);
    }

    [Fact]
    public void Down_from_the_last_row_of_a_panel_stays_there()
    {
        var menu = TestMenu.Open(NameScreen);
        menu.Seconds(1.5f);
        // Two presses lead to the last row; the third one, below, must find no further place to
        // go.
        menu.Press(PadButton.Down, PadButton.Down);
        string? tone = menu.Focused;
        menu.Press(PadButton.Down);
        Assert.Equal(tone, menu.Focused);
    }

    [Fact]
    public void A_click_gives_the_focus_to_the_card_that_the_wheel_brought_under_a_resting_mouse()
    {
        var menu = TestMenu.Open("screen_character_customization_accesories");
        menu.Seconds(1.5f);
        var grid = Scenes.Find<ToolItemCreator>()!;
        // The pointer is put on card 4 and not moved again, so after the wheel has turned a
        // different card lies under it.
        Controls.Devices.MouseMove(((RectTransform)grid.items[4].button!.Transform).ScreenCenter);
        menu.Frames(1);
        Controls.Devices.MouseWheel(-3);
        // The click must go by what is under the pointer now. Had the focus stayed with the card
        // that was there when the mouse last moved, it would still be 4.
        menu.Press(Key.MouseLeft, Key.Escape);

        Assert.NotEqual(4, grid.scroller!.Focused);
        Assert.Equal(grid.selectedItem, grid.items[grid.scroller.Focused].itemID);
    }

    [Fact]
    public void Walking_through_all_screens_changes_nothing()
    {
        var menu = TestMenu.Open();
        // The fixed seed gives the same five outfits in each run, so a failure can be repeated.
        var dice = new Random(3);
        for (int round = 0; round < 5; round++)
        {
            Record.camisetaNumber = dice.Next(100);
            OwnTeam.Country = ScriptableCountry.All[dice.Next(52)];
            // Hair and accessories come twice because a second draw may add a piece or replace the
            // first one.
            foreach (string list in new[] { "hair", "hair", "accessories", "accessories", "sneakers", "cheers", "skinColor", "hairColor" })
            {
                var items = UtilsTools.ReadItems<IconCustomization>("IconsData/" + list);
                Wardrobe.Wear(items[dice.Next(items.Count)].itemID);
            }

            menu.Load(NameScreen);
            // The record is written down after the screen has loaded, so that the comparison
            // covers just the walk through the screens.
            string before = Worn();
            menu.Press(PadButton.East);
            // The right shoulder button goes round in a circle: starting from the name screen, the
            // fifth press arrives there again.
            foreach (string screen in new[] { "hair", "accesories", "snickers", "cheer", "name" })
            {
                menu.Seconds(1.2f);
                menu.Press(PadButton.RightShoulder);
                Assert.Equal("screen_character_customization_" + screen, menu.Screen);
            }

            menu.Press(PadButton.East);
            Assert.Equal("screen_start", menu.Screen);
            Assert.Equal(before, Worn());
        }

        Assert.Empty(menu.Errors);

        // Energy comes back by itself meanwhile.
        static string Worn() => System.Text.RegularExpressions.Regex.Replace(JsonRecord.Write(Record), "\"(energyDate|addedEnergy)\":[^,]*", "");
    }

    /// <summary>
    /// Backspaces shorten Abc from its end. One leaves "Ab", which is too short to be accepted, so
    /// the editor stays open and the old name stands. Double spaces become one, and underscores,
    /// digits and Japanese signs are dropped. The long row ends after 14 characters, the space
    /// included: "Abcdefg hijklm".
    /// </summary>
    [Theory]
    // what is typed over the name "Abc" -> his name afterwards, whether the letters are still open
    [InlineData("\b\b\bQed  Za_x", "Qed Za x", false)]
    [InlineData("\b\b\bJörg", "Jörg", false)]
    [InlineData("\b", "Abc", true)]
    [InlineData("Zoe", "Zoe", false)] // the first letter replaces it
    [InlineData("\bcdefg 日本hijklmnopqrs", "Abcdefg hijklm", false)]
    [InlineData("\b\b\b123456", "Abc", true)]
    public void A_keyboard_writes_wherever_the_focus_is_and_does_nothing_else(string typed, string name, bool isOpen)
    {
        var menu = TestMenu.Open(NameScreen, static () => TestBackend.LogIn("Abc"));
        menu.Choose("pencil", byKeys: true);
        // These keys arrive as buttons and not as typed text, and must neither close the editor
        // nor alter the name.
        menu.Press(Key.Backspace, Key.X, Key.E, Key.Y); // no menu buttons now
        // The typed text has to be taken in before Enter is obeyed, or the name as it was before
        // would be confirmed.
        Controls.Devices.Type(typed);
        menu.Press(Key.Enter); // in the same frame
        menu.Seconds(1);

        Assert.Equal((name, isOpen, NameScreen), (OwnName, Scenes.Find<NameEditor>() != null, menu.Screen));
        // Typing may stay switched on just as long as the letters are open; otherwise the menu
        // would go on ignoring its keys.
        Assert.False(Controls.IsTyping && !isOpen);
    }

    [Theory]
    [InlineData("de", "JÖRß", "Jörß")]
    [InlineData("pl", "ŁĄŻ", "Łąż")]
    public void The_letter_keys_write_one_capital_also_with_accents(string language, string keys, string name)
    {
        var menu = TestMenu.Open(NameScreen, static () => TestBackend.LogIn(""));
        // The language changes while the screen is already open, so the board has to follow the
        // language of the moment at which the pencil is chosen.
        Texts.Language = language;
        menu.Choose("pencil");
        foreach (char key in keys)
            menu.Choose(key.ToString());
        var board = Scenes.Find<LetterBoard>()!;
        Assert.Equal((name, LetterBoard.NameKeys.Sum(static row => row.Length)), (board.Text, board.Transform.ChildCount)); // no keys of the old language
    }

    [Theory]
    [InlineData(BackendFault.Error)]
    [InlineData(BackendFault.Silent)]
    public void A_failing_backend_leaves_him_his_name(BackendFault fault)
    {
        var menu = TestMenu.Open(NameScreen, static () => TestBackend.LogIn("Abc"));
        // The fault begins after the login, which therefore succeeds and leaves the name Abc to be
        // kept.
        TavrelBack.Instance.Faults.Always = fault;
        menu.Choose("pencil");
        menu.Choose("team/any");
        // The button for any name must propose one that the editor itself would accept in length.
        Assert.InRange(Scenes.Find<LetterBoard>()!.Text.Length, 4, NameEditor.MostLetters);
        menu.Press(PadButton.Menu);
        // Without an answer he isn't held in the editor: he can leave it at once, and the refusal
        // reaches him later as a pop-up.
        if (fault == BackendFault.Silent)
        {
            menu.Press(PadButton.East);
            Assert.Null(Scenes.Find<NameEditor>());
        }

        // The long limit leaves time for a request that gets no answer to be given up.
        menu.Until(() => menu.PopUp == "popupOk", limit: 90);
        Assert.Contains(Texts.Get("captain/name refused"), menu.ShownTexts);
        // How many presses lead back depends on what is still open, the pop-up, the editor or just
        // the screen, so it presses until the screen has changed, four times at most.
        for (int i = 0; i < 4 && menu.Screen == NameScreen; i++)
            menu.Press(PadButton.East);
        Assert.Equal(("screen_start", "Abc"), (menu.Screen, OwnName));
    }

    /// <summary>His skin's colour and every piece that he wears.</summary>
    private static string LookOf(skinner man)
    {
        // Pieces are told by the part of their name before the underscore, so hair_02 counts while
        // nose_1 and wristband_06 do not. Sorting makes the text independent of the order in which
        // pieces were attached.
        var pieces = new List<MeshRenderer>();
        man.Object.GetAllBelow(pieces);
        var worn = pieces.Select(static piece => piece.Object.Name).Where(static name => name.Split('_')[0] is "hair" or "head" or "beard");
        return $"{man.Object.Child("Body")!.Get<MeshRenderer>()!.Materials[0]!.Color} {string.Join(' ', worn.Order())}";
    }

    /// <summary>Does the same with any one device.</summary>
    private sealed class Hands(TestMenu menu, string device)
    {
        public void Choose(string control)
        {
            if (device == "mouse")
            {
                menu.Click(control);
                return;
            }

            // With keys or pad the places of the captain's column can be reached only after
            // stepping out of the open panel; the mouse has clicked already and returned.
            if (control.StartsWith("captain/", StringComparison.Ordinal))
                Press(Key.Escape, PadButton.East); // from the panel to the column
            menu.Choose(control, byKeys: device == "keys");
        }

        public void Finish()
        {
            if (device == "mouse")
                menu.Click(ExitCustomizationHandler.DoneButton);
            else
                Press(Key.Tab, PadButton.Menu);
        }

        public void StepRight(ScrollList list, int cells)
        {
            // The strip must rest before its index is read and after it was moved. From index 55
            // with two cells, the mouse clicks cell 57 directly, while the other devices go down
            // into the row and press right twice.
            var strip = list.Object.Get<Strip>()!;
            menu.Seconds(1);
            if (device == "mouse")
            {
                menu.Click(strip.CellAt(strip.Index + cells).GetBelow<Button>()!);
            }
            else
            {
                Press(Key.Down, PadButton.Down);
                for (int i = 0; i < cells; i++)
                    Press(Key.Right, PadButton.Right);
            }

            menu.Seconds(1);
        }

        /// <summary>Opens a place and wears the card beside the one on which it opens; buys it if need be.</summary>
        public string WearSecond(string place)
        {
            Choose(place);
            var grid = Scenes.Find<ToolItemCreator>()!;
            // The neighbour must lie in the same row. With 3 columns, entry 3 is the first of its
            // row and goes right to 4, while entry 4 goes left to 3.
            bool goesRight = grid.EntryIndex % grid.columns == 0;
            var card = grid.items[grid.EntryIndex + (goesRight ? 1 : -1)];
            if (device == "mouse")
            {
                menu.Click(card.button!);
            }
            else
            {
                Press(goesRight ? Key.Right : Key.Left, goesRight ? PadButton.Right : PadButton.Left);
                Press(Key.Enter, PadButton.South);
            }

            // A card that he doesn't own yet asks before it is bought; one that he owns is worn
            // without a question.
            if (menu.PopUp != null)
                Choose("yes");
            return card.itemID;
        }

        /// <summary>
        /// Callers name both buttons and the device picks one. The mouse never gets here, since
        /// each caller handles it first.
        /// </summary>
        private void Press(Key key, PadButton button)
        {
            if (device == "keys")
                menu.Press(key);
            else
                menu.Press(button);
        }
    }
}
