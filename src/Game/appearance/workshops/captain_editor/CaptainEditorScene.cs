/*
 * Lays out the captain editor and wires its widgets to the components that do the work. The
 * constructor makes what the tabs share: preview, manager, tab bar, purchase question and card
 * template. AddTabs then gives each tab a page to look at and a separate logic object, and enters
 * both in lists that the tab bar and the question index by tab number. A press on a card goes
 * through CaptainItem to the Choose of its tab, while colours and shirt numbers go through Picker
 * to a setter that takes a position from 0 to 1.
 */
namespace Sevens.Appearance;

/// <summary>Builds the workshop "captainEditor": five tabs over a preview footballer, with the items of "content/IconsData".</summary>
internal sealed class CaptainEditorScene
{
    /// <summary>
    /// Three rows of cards are in view at once, 660 / 220; a longer list has to scroll.
    /// </summary>
    private const float Left = 940, Top = 230, Width = 900, GridHeight = 660, CardHeight = 220;
    private const int Numbers = 16;

    private readonly Workshop shop;
    private readonly SceneObject player;
    private readonly CaptainCustomizeManager manager;
    private readonly CaptainTabSelect tabSelect;
    private readonly CaptainConfirmBuy question;
    private readonly SceneObject itemTemplate;

    private CaptainEditorScene(SceneBuilder scene)
    {
        shop = new Workshop(scene, "Captain editor");
        player = Workshop.Footballer("Captain", -1.1f);
        manager = scene.Add("Manager").Add<CaptainCustomizeManager>(static manager => manager.DefaultCountry = ScriptableCountry.Load("Argentina"));
        tabSelect = Workshop.Place(shop.Root, "Tabs", Left, Top - 90, Width, 60).Add<CaptainTabSelect>(tabs => tabs.player = player);
        foreach (var tab in Enum.GetValues<CaptainTabSelect.Tab_types>())
            tabSelect.tabs.Add(shop.Button(tabSelect.Object, tab.ToString(), (int)tab * Width / 5, 0, Width / 5 - 10, () => tabSelect.SelectTab((int)tab)).Object.Add<buttonMenu>());
        // The question takes the tab bar's object and its NextTab, so tabSelect must exist by now;
        // AddTab in turn needs the question and the card template.
        question = BuildQuestion();
        itemTemplate = BuildItemTemplate();
    }

    public static void Build(SceneBuilder scene) => new CaptainEditorScene(scene).AddTabs();

    /// <summary>
    /// The AddTab calls must follow the order of Tab_types, because pages and logic objects are
    /// found by position: SelectTab(2), sneakers, shows whatever was added third.
    /// </summary>
    private void AddTabs()
    {
        // Without items the tab gets no Container. That is allowed because the loop that clones
        // cards into the rows then never runs.
        var (name, namePage) = AddTab<CaptainSelectName>([]);
        shop.Field(namePage, "Name", 0, 20).Changed += name.SetName;
        name.skinScrollContent = ColorRow(namePage, "skin", 150, Palette.Current.skin, name.SetSkin);
        name.jerseyNumScrollContent = Picker(namePage, "number", 280, Numbers, name.SetJerseyNumber, (cell, i, press) =>
        {
            shop.Control<Button>(cell).Clicked.Add(press);
            Workshop.Words(cell, i.ToString());
        });

        // SetHair stores the card's index plus one, so the first card gives pelo 1; sneakers and
        // accessories pass their index on unchanged.
        var (hair, hairPage) = AddTab<CaptainSelectHair>(Catalog("hair", "hair1"));
        hair.hairColorScrollContent = ColorRow(hairPage, "hair colour", 0, Palette.Current.hair, hair.SetHairColor);
        AddTab<CaptainSelectSneakers>(Catalog("sneakers", "snicker"));
        AddTab<CaptainSelectAccessories>(Catalog("accessories", "head"));

        var cheers = Catalog("cheers", "cheer");
        string[] states = Resources.Need<TextFile>("ItemLists/cheers").Lines;
        // Built from the same sorted list as the cards, so that SetCheer can use a card's index
        // here. The item's number picks the line of the text file, and a number without a line
        // throws while the scene is built.
        AddTab<CaptainSelectCheer>(cheers).Logic.CheerAnimation = cheers.ConvertAll(item => states[ItemId.Number(item.itemID)]);
        // The buttons' objects go into a new list, but sections and managers are the tab bar's own
        // lists. The question looks for the shown section and hides the manager at the same index,
        // so the two must stay in step.
        question.tabs = tabSelect.tabs.ConvertAll(static tab => tab.Object);
        question.sections = tabSelect.sections;
        question.managers = tabSelect.managers;
    }

    /// <summary>By item number: the tabs take an item's index for its number.</summary>
    private static List<IconCustomization> Catalog(string list, string kind) =>
        [.. UtilsTools.ReadItems<IconCustomization>("IconsData/" + list).Where(item => ItemId.Kind(item.itemID) == kind).OrderBy(static item => ItemId.Number(item.itemID))];

    private (T Logic, SceneObject Page) AddTab<T>(List<IconCustomization> items) where T : CaptainCustomizeSection, new()
    {
        var page = Workshop.Place(shop.Root, typeof(T).Name, Left, Top, Width, GridHeight + 100);
        var logic = new SceneObject(typeof(T).Name, manager.Object).Add<T>(tab =>
        {
            tab.manager = manager;
            tab.player = player;
            tab.BuyUI = question;
            tab.PrefabItem = itemTemplate;
            tab.Items = items.ConvertAll(static item => new CaptainContentItem(Texts.Get(item.description), item.coins, ItemId.Picture(item.itemID)));
            if (items.Count > 0)
                tab.Container = BuildRows(page, (items.Count - 1) / CaptainCustomizeSection.ItemsPerRow + 1);
        });
        // Both start hidden; the tab bar's OnFirstFrame calls SelectTab(0), which switches on the
        // first pair alone.
        page.Active = logic.Object.Active = false;
        tabSelect.sections.Add(page);
        tabSelect.managers.Add(logic.Object);
        return (logic, page);
    }

    /// <summary>
    /// The tab puts card i into child i / 3 of the returned object, so its children must be the
    /// rows alone, from the top. Seven items need (7 - 1) / 3 + 1 = 3 rows, six need 2.
    /// </summary>
    private static SceneObject BuildRows(SceneObject page, int rows)
    {
        // Starting at 80 leaves room above for the hair colours, which are 50 high; the window
        // ends at 740, inside the page's 760.
        var window = Workshop.Place(page, "window", 0, 80, Width, GridHeight);
        window.Add<Mask>();
        window.Add<Image>(static image => image.Color = Color.Clear); // catches the wheel between the cards
        var content = RectTransform.Make("rows", window).Pin(0, 1, 0, 0, Width, rows * CardHeight);
        window.Add<ScrollView>(view => view.Content = content);
        for (int row = 0; row < rows; row++)
            Workshop.Place(content.Object, "row", 0, row * CardHeight, Width, CardHeight);
        return content.Object;
    }

    private SceneObject BuildItemTemplate()
    {
        var holder = RectTransform.Make("Template", shop.Root).Object;
        // The holder is switched off and not the card, since nothing switches a cloned card on.
        holder.Active = false;
        // The offset of 14 is the margin within a column. The tab adds only the column's own
        // offset to it, so a card in the third column stands at 14 + 2 * 900 / 3 = 614.
        var card = Workshop.Place(holder, "item", 14, 12, 272, CardHeight - 24);
        var button = shop.Control<Button>(card);
        var item = card.Add<CaptainItem>(item =>
        {
            item.image = Workshop.Place(card, "picture", 30, 8, 136, 136).Add<Image>(static image => image.CatchesPointer = false);
            item.status = Workshop.Words(Workshop.Place(card, "price", 170, 50, 90, 50), "");
            item.name = Workshop.Words(Workshop.Place(card, "name", 0, 140, 272, 46), "");
        });
        // The item comes as an argument and is not captured, because a press must reach the
        // clone's own CaptainItem: Initialize gives the index and the event to the clone, not to
        // the template.
        button.Clicked.Bind(item, static item => item.OnClick());
        return card;
    }

    private CaptainConfirmBuy BuildQuestion()
    {
        var panel = Workshop.Place(shop.Root, "Question", Left + 150, 420, 600, 200);
        // Off before the component is added: its OnEnabled indexes lists that stay empty until
        // AddTabs has run. CheckBuy switches the panel on.
        panel.Active = false;
        var confirm = panel.Add<CaptainConfirmBuy>(confirm => confirm.TabSelect = tabSelect.Object);
        // This button lies outside the panel, so the question must know it to hide it. The fields
        // back and options stay null, which ShowEditor skips.
        confirm.next = shop.Button(shop.Root, "Next tab", Left + Width - 220, 1000, 210, tabSelect.NextTab).Object;
        Workshop.Caption(panel, "Buy it? Nothing is spent here.", 0, 0, 600, 42);
        shop.Button(panel, "Buy", 0, 100, 260, () => confirm.Answer(1));
        var cancel = shop.Button(panel, "Cancel", 300, 100, 260, () => confirm.Answer(0));
        panel.Add<PopUpSelectButtonHandler>(popUp => popUp.Select = popUp.Back = cancel);
        return confirm;
    }

    /// <summary>
    /// The order of the colours matters, since the index of the chosen cell is what the tab stores
    /// as piel or colorPelo.
    /// </summary>
    private SceneObject ColorRow(SceneObject page, string name, float y, Color[] colors, Action<float> choose) =>
        Picker(page, name, y, colors.Length, choose, (cell, i, press) => shop.Swatch(cell, colors[i], press));

    /// <summary>A row of cells. A press hands on the cell's position, 0 for the first to 1 for the last.</summary>
    private static SceneObject Picker(SceneObject page, string name, float y, int count, Action<float> choose, Action<SceneObject, int, Action> makeCell)
    {
        var row = Workshop.Place(page, name, 0, y, Width, 50);
        for (int i = 0; i < count; i++)
        {
            // The tab scales the holder, the focus scales the cell.
            var holder = Workshop.Place(row, "holder", i * MathF.Min(80, Width / count), 0, 48, 48);
            // Pick multiplies by count - 1 and rounds, which gives the index back: cell 5 of 16
            // hands on 5 / 15, and a third of 15 is 5. A row needs at least two cells, as 0 / 0 is
            // not a number.
            float position = (float)i / (count - 1);
            makeCell(Workshop.Place(holder, $"{name} {i}", 0, 0, 48, 48), i, () => choose(position));
        }

        return row;
    }
}
