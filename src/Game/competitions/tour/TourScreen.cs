/*
 * Puts the map, the hidden celebration panel and the hints into one piece, then hands their
 * controls to a WorldTourManager on the root. The stops are cloned from a template in the layout,
 * one for each entry of the tour list, and joined by dots. The manager receives them in list
 * order, which it relies on to tell beaten stops from the rest.
 */
namespace Sevens.Competitions;

/// <summary>Builds the world tour's map, with its stops and the dotted route between them.</summary>
internal static class TourScreen
{
    // In canvas units.
    private const float DotSize = 16, DotSpacing = 26;

    public static void Register()
    {
        MenuScene.AddPiece(ComponentUIID.worldtour, Build);
        MenuScene.AddPiece(ComponentUIID.worldtour_title, static piece => CompetitionTitle.AddTo(piece, "menu/world tour", Resources.Need<Sprite>("Icons/suitcase")));
    }

    private static void Build(MenuPiece piece)
    {
        var map = piece.Layout("worldtour");
        var won = piece.Layout("worldtour_won");
        piece.Layout("competition_hints");
        piece.Back(ScreensUIID.screen_start);
        won.Object.Active = false;
        won.Object.Add<DelaysOffers>();
        FigureView.AddTo(won.FindPlace("captain"), CompetitionPoses.Champion, turn: -16).expression = Expression.Happy;

        // Must be on the same object as the manager, which fetches it from there to open the
        // versus screen once a rival is ready.
        piece.Root.Add<GoToScreenUI>(static door =>
        {
            door.gotoScreen = nameof(ScreensUIID.screen_vs);
            door.nextGameMode = matchData.GameMode.worldtour;
        });
        var manager = piece.Root.Add<WorldTourManager>(it =>
        {
            it.countries = AddStops(map.Object);
            it.user = map.Object.Child("marker")!;
            it.YouWinContainer = won.Object;
            it.playButton = map.Find<Button>("play");
            it.endButton = map.Find<Button>("end");
            it.nextText = map.Find<Label>("next");
            it.progressText = map.Find<Label>("progress");
            it.progressBar = map.Find<Image>("progress bar");
        });
        manager.playButton.Clicked.Add(manager.Play);
        manager.endButton.Object.Add<TakesFocus>();
        manager.endButton.Object.Add<DelaysOffers>();
        manager.endButton.Clicked.Add(manager.End);
        won.Find<Button>("again").Clicked.Add(manager.CloseCelebration);
    }

    private static WorldTourCountry[] AddStops(SceneObject map)
    {
        var template = map.Child("stop")!;
        var stops = new List<WorldTourCountry>();
        RectTransform? previous = null;
        foreach (var country in CompetitionLists.TourStops)
        {
            // Places are numbered from 1 while the list still holds only the earlier stops, so the
            // first country goes to "stop 1". The layout needs a place for every country.
            var place = ScreenLayout.FindPlace(map, $"stop {stops.Count + 1}");
            var look = template.Clone(place.Object);
            ((RectTransform)look.Transform).Fill();
            // The first stop has no predecessor and so no dots. Later ones own the dots that lead
            // to them, and recolour them with their own state.
            var route = previous == null ? [] : AddRoute(map.Child("route")!, previous.AnchoredPosition, place.AnchoredPosition);
            stops.Add(place.Object.Add<WorldTourCountry>(it =>
            {
                it.country = country;
                it.route = route;
                it.bandera = Picture("flag");
                it.lockedImage = Picture("locked");
                it.unlockedImage = Picture("unlocked");
                it.winImage = Picture("beaten");
            }));
            previous = place;

            Image Picture(string name) => ScreenLayout.Find<Image>(look, name);
        }

        // Only after the loop, because each stop is cloned from it; left in place, it would remain
        // on the map as an extra stop.
        template.Destroy();
        return [.. stops];
    }

    private static Image[] AddRoute(SceneObject owner, Vector2 from, Vector2 to)
    {
        // Rounds down, so dots stand at least DotSpacing apart: a distance of 100 gives 3 gaps of
        // about 33 units.
        int gaps = (int)(Vector2.Distance(from, to) / DotSpacing);
        // Dots fill only the inner points, as the ends are the stops: 3 gaps give dots at 1/3 and
        // 2/3. With one gap there are none. With zero gaps, Max prevents a negative count, which
        // Range would reject, and the division is never reached.
        return [.. Enumerable.Range(1, Math.Max(0, gaps - 1)).Select(i => AddDot(Vector2.Lerp(from, to, i / (float)gaps)))];

        Image AddDot(Vector2 at) => RectTransform.Make("dot", owner).Pin(0.5f, 0.5f, at.X, at.Y, DotSize, DotSize).Object
            .Add<Image>(static dot =>
            {
                dot.Sprite = Resources.Need<Sprite>("UI/disc");
                dot.CatchesPointer = false;
            });
    }
}
