/*
 * Registers the team screen with MenuScene and supplies Build, which lays out one page for each
 * tab and hands the finished pages to Tabs. Each page method looks up named places in its layout
 * and wires components to them. Repeated parts, the shirts and the stadium views, are cloned from
 * a template that is destroyed afterwards. Build creates the one countriesMenuManager that the kit
 * page's grid reads. The kit, ball and stadium pages share AddGrid, while the formation page sets
 * up its own grid and strip.
 */
namespace Sevens.Economy;

/// <summary>Builds "screen_team_management": its title, and the tabs formation, kit, ball and stadium.</summary>
internal static class TeamScreen
{
    // The board: canvas units for each metre of the pitch, and how far its own goal line lies from the centre spot and below the board's middle.
    private const float Metre = 10, GoalLineMetres = 66, GoalLineBelowMiddle = 300;

    /// <summary>
    /// The position is the stadium's number: it picks the view sprite, stadiums_0 to stadiums_4,
    /// and the entry of canchas that ShowLarge turns on. Reordering this list changes which weather
    /// a stadium shows.
    /// </summary>
    private static readonly string[] weatherIcons = ["sun", "afternoon", "night", "rain", "snow"];

    public static void Register()
    {
        MenuScene.AddPlainPiece(ComponentUIID.team_management_title);
        MenuScene.AddPiece(ComponentUIID.courts, Build);
    }

    private static void Build(MenuPiece piece)
    {
        piece.Layout("team_tabs");
        var countries = piece.Root.Add<countriesMenuManager>();
        // Keep this order in step with the tab names below, since a page and its name are matched
        // only by position.
        SceneObject[] pages = [BuildFormationPage(piece), BuildKitPage(piece, countries), BuildBallPage(piece), BuildStadiumPage(piece)];
        Array.ForEach(pages, static page => page.Active = false);
        Tabs.AddTo(piece, ["team/formation", "team/kit", "team/ball", "team/stadium"], tabs => tabs.pages = pages);
        piece.Back(ScreensUIID.screen_start);
    }

    private static SceneObject BuildFormationPage(MenuPiece piece)
    {
        var page = piece.Layout("team_formation");
        var grid = ToolHandler.AddTo<FormationsItemCreator>(page.Object, "formations", static grid =>
        {
            grid.resourcesJsonURL = "IconsData/formations";
            grid.strip = Strip.AddTo(grid);
            grid.instantiateObject = StoreCard.Template<IconFormationsHandler>(grid.window!.Card);
            grid.scroller!.pagesWithTriggers = true;
        });

        // Indexed by formation, then by player. The first formation decides how many shirts are
        // cloned, and a shirt's index serves as the player's number from then on, with the
        // goalkeeper at 0.
        var places = Enumerable.Range(0, Formations.Count).Select(PlacesOnBoard).ToArray();
        var template = page.Place("footballer");
        var shirts = Array.ConvertAll(places[0], _ => template.Clone(template.Parent));
        template.Destroy();
        foreach (var (index, shirt) in shirts.Index())
        {
            shirt.Add<AvatarsHandler>(names =>
            {
                names.ID = index;
                names.name = ScreenLayout.Find<Label>(shirt, "name");
            });
        }

        // The strip exists by now because the callback above has already set it.
        grid.strip.Object.Add<GetTargetUIIconFormation>(reader =>
        {
            reader.formation = places;
            reader.avatars = Array.ConvertAll(shirts, static shirt => (RectTransform)shirt.Transform);
            reader.maxSize = 1.12f;
            reader.scaleUpdate = 2.5f;
            reader.advice = page.Find<Label>("advice");
            reader.selectColor = reader.originalColor = Style.Color("ink");
        });
        page.Object.Add<SquadPage>(squad =>
        {
            squad.shirts = shirts;
            squad.captainName = page.Find<Label>("captain name");
            squad.captainName.IsPlain = true;
            // SquadPage fills these by index, so the order must stay speed, precision, tackling,
            // breath.
            squad.stats = Array.ConvertAll(["speed", "precision", "tackling", "breath"], page.Find<Image>);
        });
        page.Place("portrait").Add<Mask>();
        FigureView.AddTo(page.FindPlace("captain"), turn: 12);
        return page.Object;
    }

    private static Vector2[] PlacesOnBoard(int formation)
    {
        var markers = Resources.Need<Template>($"Formation/formation{formation}").Root.Transform;
        // The marker's Z runs across the board and its X up it. A marker at X = -66, Z = 0 lands
        // at (0, -300), on the goal line; one on the centre spot lands at (0, 660 - 300) = (0,
        // 360).
        return [.. Enumerable.Range(0, markers.ChildCount).Select(i => markers.ChildAt(i).LocalPosition)
            .Select(static at => new Vector2(at.Z * Metre, (at.X + GoalLineMetres) * Metre - GoalLineBelowMiddle))];
    }

    private static SceneObject BuildKitPage(MenuPiece piece, countriesMenuManager countries)
    {
        var page = piece.Layout("team_kit");
        // No list is named, because a grid of type Country makes its records from the countries
        // and never calls Load.
        var grid = AddGrid(page, ManagItemCreator.Country, "");
        grid.countries = countries;
        grid.strip = Strip.AddTo(grid, firstAt: 0.015f, lastAt: 0.973f);
        grid.strip.Object.Add<GetTargetUIIconManag>(static reader =>
        {
            reader.selectItemsWhenScroll = true;
            reader.maxSize = 1.1f;
            reader.scaleUpdate = 2.5f;
        });
        var list = page.Find<Button>("countries");
        list.Clicked.Add(list.Object.Add<ScrollSelectable>().Select);

        var captain = FigureView.AddTo(page.FindPlace("captain"), turn: 16);
        // A card's index is its kit number, 0 to 3. The arrays made from this one keep that order,
        // and KitPage uses one index for all of them.
        Button[] cards = [.. Enumerable.Range(0, 4).Select(kit => page.Find<Button>($"kit {kit}"))];
        var kits = page.Object.Add<KitPage>(kits =>
        {
            kits.captain = captain;
            kits.flag = page.Find<Image>("round flag");
            kits.changer = page.Object.Add<ChangeShirt>();
            kits.cards = Array.ConvertAll(cards, static card => (RectTransform)card.Transform);
            kits.shirts = Array.ConvertAll(cards, static card => ScreenLayout.Find<Image>(card.Object, "shirt"));
            kits.marks = Array.ConvertAll(cards, static card => ScreenLayout.FindPlace(card.Object, "Icons/check").Object);
        });
        // Each card passes its own number to Choose, which returns at once if that kit is already
        // worn. Down from each card leads to the countries button.
        foreach (var (kit, card) in cards.Index())
        {
            card.Clicked.Add(() => kits.Choose(kit));
            card.Down = list;
        }

        piece.On("UINorth", captain.TurnRound, page.Object);
        return page.Object;
    }

    private static SceneObject BuildBallPage(MenuPiece piece)
    {
        var page = piece.Layout("team_ball");
        var grid = AddGrid(page, ManagItemCreator.Balls, "IconsData/balls");
        // One image serves all balls, as ShowLarge swaps its sprite; stadiums instead get a
        // prepared view each.
        grid.largeBall = page.Find<Image>("large ball");
        grid.nameText = page.Find<Label>("item name");
        return page.Object;
    }

    private static SceneObject BuildStadiumPage(MenuPiece piece)
    {
        var page = piece.Layout("team_stadium");
        var grid = AddGrid(page, ManagItemCreator.Stadium, "IconsData/stadiums");
        grid.nameText = page.Find<Label>("item name");
        var template = page.Place("view");
        grid.canchas = [.. weatherIcons.Select((icon, number) =>
        {
            var view = template.Clone(template.Parent);
            view.Get<Image>()!.Sprite = Resources.Need<Sprite>($"Icons/stadium_views/stadiums_{number}");
            ScreenLayout.Find<Image>(view, "weather").Sprite = Resources.Need<Sprite>("Icons/" + icon);
            return view;
        })];
        template.Destroy();
        // RefreshStadiums looks for grids with a non-empty canchas, which among the grids built
        // here is only this one.
        page.Object.Add<RefreshStadiums>();
        return page.Object;
    }

    /// <summary>
    /// For balls and stadiums the type is also the folder under "Icons/" that LoadItems reads the
    /// pictures from, so it can't be renamed freely.
    /// </summary>
    private static ManagItemCreator AddGrid(ScreenLayout page, string type, string list) => ToolHandler.AddTo<ManagItemCreator>(page.Object, "cards", grid =>
    {
        grid.type = type;
        grid.resourcesJsonURL = list;
        grid.scroller!.pagesWithTriggers = true;
        grid.instantiateObject = StoreCard.Template<IconManagementHandler>(grid.window!.Card);
    });
}
