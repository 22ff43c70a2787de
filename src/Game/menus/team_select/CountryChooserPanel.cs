/*
 * Shows either the map or the country view, never both, and the same row of flags with each. AddTo
 * builds the layout, the chooser and this panel together. Clicks go to the chooser, which changes
 * its own state and then calls back here for a redraw, so the drawing methods read the chooser and
 * do not change it. What the panel remembers itself is the scroll position, the slot behind each
 * cell and the chosen cell. ShowFlags renews these, and later clicks and focus changes rely on its
 * last run.
 */
namespace Sevens.Menus;

/// <summary>Draws a <see cref="CountryChooser"/>, from "content/Screens/country_chooser.json": the map, the country with its footballer, the row of flags.</summary>
public sealed class CountryChooserPanel
{
    private const int Cells = 7;
    private const float CellStep = 102;

    private static readonly (float, float)[] wobbleLegs = [(1, 0.2f), (0, 0.15f), (0.5f, 0.15f), (0, 0.25f)];
    private static readonly Color land = Color.Parse("#F3E3C3");

    public readonly FigureView figure;
    public readonly Button upButton, downButton;

    private readonly ScreenLayout screen;
    private readonly SceneObject map, country, strip;
    private readonly Image[] continents;
    private readonly Button[] cells;
    private readonly int[] slotOfCell = new int[Cells];
    private readonly KitCards kits;
    private readonly Wobble continentWobble, countryWobble;
    /// <summary>
    /// Set by ShowFlags when a shown cell holds the selected country. On the map it keeps its last
    /// value, since no cell matches slot -1.
    /// </summary>
    private Button? chosenCell;

    /// <summary>Slot of the country in the first cell.</summary>
    private int firstSlot;

    /// <summary>
    /// The chooser's panel field is not assigned yet at this point, so the chooser may only be
    /// captured for later clicks here. WireClicks needs the continents, cells and kit cards, and
    /// therefore comes after them.
    /// </summary>
    private CountryChooserPanel(ScreenLayout screen, CountryChooser chooser)
    {
        this.screen = screen;
        map = screen.Place("map");
        country = screen.Place("country");
        strip = screen.Place("strip");
        upButton = screen.Find<Button>("kit up");
        downButton = screen.Find<Button>("kit down");
        continentWobble = new Wobble(screen.FindPlace("continent name"), wobbleLegs);
        countryWobble = new Wobble(screen.FindPlace("country name"), wobbleLegs);
        figure = FigureView.AddTo(screen.FindPlace("footballer"), turn: -12, isCaptain: false);
        kits = KitCards.AddTo(screen.FindPlace("kits"));
        // GetNames sorts by value, so index i stands for continent i as long as the values run
        // from 0 without gaps. The layout needs an image named after each member.
        continents = [.. Enum.GetNames<countriesUtilities.continent>().Select(screen.Find<Image>)];
        cells = [.. screen.Repeat("cell", Cells, _ => Vector2.Zero).Select(cell => cell.Get<Button>()!)];
        WireClicks(chooser);
        ShowNothing();
    }

    /// <param name="aside">Canvas units to the right of the left half.</param>
    public static CountryChooser AddTo(StandAloneMenu menu, int side, float aside = 0)
    {
        var screen = menu.Layout("country_chooser");
        ((RectTransform)screen.Transform).AnchoredPosition = new Vector2(aside, 0);
        return screen.Object.Add<CountryChooser>(chooser =>
        {
            chooser.menu = menu;
            chooser.side = side;
            chooser.panel = new CountryChooserPanel(screen, chooser);
        });
    }

    private void WireClicks(CountryChooser chooser)
    {
        (string Name, MenuKey Key)[] arrows =
        [
            ("continent left", MenuKey.Left), ("continent right", MenuKey.Right), ("country left", MenuKey.Left), ("country right", MenuKey.Right),
            ("kit up", MenuKey.Up), ("kit down", MenuKey.Down),
        ];
        foreach (var (name, key) in arrows)
            screen.Find<Button>(name).Clicked.Add(() => chooser.ClickArrow(key));

        foreach (var (i, shape) in continents.Index())
        {
            shape.LeastAlpha = 0.5f; // all five lie on the same rectangle
            shape.Object.Get<Button>()!.Clicked.Add(() => chooser.ClickContinent(i));
        }

        // The slot is looked up at the time of the click, because scrolling gives the same cell
        // another country.
        foreach (var (i, cell) in cells.Index())
            cell.Clicked.Add(() => chooser.ClickCountry(slotOfCell[i]));
        foreach (var (kit, card) in kits.cards.Index())
            card.Clicked.Add(() => chooser.ClickKit(kit));
    }

    public void ShowNothing() => map.Active = country.Active = strip.Active = false;

    /// <summary>Leaves the country on show, without the means to change it.</summary>
    public void HideControls() => strip.Active = kits.Object.Active = upButton.Object.Active = downButton.Object.Active = false;

    /// <summary>
    /// Expects countrySelected to be -1 already, as updateContinent leaves it. The flags then start
    /// at slot 0, without a ring or country arrows.
    /// </summary>
    public void ShowContinent(CountryChooser chooser)
    {
        map.Active = true;
        country.Active = false;
        for (int i = 0; i < continents.Length; i++)
            continents[i].Color = i == (int)chooser.continentSelected ? Style.Color("sun") : land;
        screen.Find<Label>("continent name").Key = chooser.continentSelected.ToString();
        ShowFlags(chooser);
    }

    public void ShowCountry(CountryChooser chooser)
    {
        map.Active = false;
        country.Active = true;
        // Also brings back what HideControls switched off, when a confirmed country is opened
        // again. ShowFlags does the same for the strip.
        kits.Object.Active = upButton.Object.Active = downButton.Object.Active = chooser.choosesKit;
        chooser.Country.ShowOn(screen.Find<Image>("flag"), screen.Find<Label>("country name"));
        kits.Show(chooser.Country, chooser.Team.camiseta);
        Dress(chooser);
        figure.Play(figure.pose);
        ShowFlags(chooser);
    }

    /// <summary>Puts the team's current kit on the footballer.</summary>
    public void Dress(CountryChooser chooser) =>
        figure.dresser.initialSetupCustom(chooser.Country, chooser.side, chooser.Team.camiseta, chooser.Team.camisetaArquero);

    /// <summary>All flags of a small continent; of a large one seven, with the chosen among them.</summary>
    private void ShowFlags(CountryChooser chooser)
    {
        // The continent must have at least one country, because count is the divisor for the slots
        // below.
        int count = chooser.maxCountry, shown = Math.Min(Cells, count);
        ScrollTo(chooser.countrySelected, count);
        strip.Active = true;
        screen.Place("country left").Active = screen.Place("country right").Active = chooser.countrySelected >= 0 && count > 1;
        for (int i = 0; i < Cells; i++)
        {
            var cell = cells[i].Object;
            // Wraps past the last country: with 10 countries and firstSlot 8 the cells hold 8, 9,
            // 0, 1, 2, 3, 4. In a small continent the hidden cells repeat valid slots, so
            // CountryAt gets no index out of range.
            slotOfCell[i] = (firstSlot + i) % count;
            cell.Active = i < shown;
            ((RectTransform)cell.Transform).AnchoredPosition = new Vector2((i - (shown - 1) / 2f) * CellStep, 0);
            ScreenLayout.Find<Image>(cell, "round flag").Sprite = chooser.CountryAt(slotOfCell[i]).uiFlag;
            // Assigns and tests in one go. Without i < shown, a continent of 3 would match slot 0
            // in hidden cells 3 and 6 too, and chosenCell would end on a hidden one.
            if (cell.Child("ring")!.Active = i < shown && slotOfCell[i] == chooser.countrySelected)
                chosenCell = cells[i];
        }

        // With no country chosen, a flag must not keep the focus from the country view.
        if (chooser.countrySelected < 0 && cells.Contains(Focus.Current))
            Focus.Current = null;
    }

    /// <summary>Scrolls only as far as needed: a flag that was clicked stays under the mouse, for the second click of a double click.</summary>
    private void ScrollTo(int slot, int count)
    {
        if (slot < 0 || count <= Cells)
        {
            firstSlot = 0;
            return;
        }

        // Distance to the right of the first cell, around the end of the row. Adding count keeps
        // it from going negative: slot 2 with firstSlot 9 of 10 gives 3, which is visible.
        int cell = (slot - firstSlot + count) % count;
        if (cell < Cells)
            return;
        // Compares the scrolling needed each way; a tie goes left. With 10 countries and firstSlot
        // 0, slot 7 needs 1 step right, so firstSlot becomes 1 and the flag comes last. Slot 9 is
        // 1 step left, so it becomes the first cell.
        bool isNearerToTheRight = cell - Cells < count - cell;
        firstSlot = isNearerToTheRight ? (slot - Cells + 1 + count) % count : slot;
    }

    public void FocusContinent() => Focus.Current = screen.Find<Button>("continent left");

    /// <summary>
    /// Call it after a redraw of the country view, which finds the cell; before that the focus
    /// would go to the previous one.
    /// </summary>
    public void FocusCountry() => Focus.Current = chosenCell;

    public void AnimateContinent(int step) => Animate(continentWobble, "continent", step);

    public void AnimateCountry(int step) => Animate(countryWobble, "country", step);

    /// <summary>
    /// The sign of step picks the arrow that blinks. Direct clicks on a continent or flag pass 1,
    /// so they blink the right arrow.
    /// </summary>
    private void Animate(Wobble wobble, string arrows, int step)
    {
        wobble.Play(step);
        Wobble.Blink(screen.Find<Button>(arrows + (step < 0 ? " left" : " right")));
    }
}
