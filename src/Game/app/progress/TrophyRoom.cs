/*
 * Register hands the menu two builders, Build for the trophy room and BuildNewLevel for the level
 * pop-up. Each applies a named layout, then finds its parts by name and assigns them to the fields
 * of the components it adds. The names here must therefore match those in the layouts.
 * DivisionHandler is used in both places.
 */
namespace Sevens.App;

/// <summary>Builds the trophy room and the pop-up for a new level.</summary>
internal static class TrophyRoom
{
    private const int MissionRows = 4, Medals = 14, Trophies = 3;
    private const float RowStep = 106;

    public static void Register()
    {
        MenuScene.AddPlainPiece(ComponentUIID.player_progress_title);
        MenuScene.AddPiece(ComponentUIID.player_progress, Build);
        MenuScene.AddPopUp(PopUpUIID.popupDivision, BuildNewLevel);
    }

    private static void Build(MenuPiece piece)
    {
        piece.Layout("player_progress");
        ExperienceBarHandler.AddToPlate(piece.Place("plate"));

        // Before the room, so that a new level is counted when the missions are filled.
        piece.Root.Add<DivisionHandler>(division =>
        {
            division.divisionName = piece.Find<Label>("division name");
            division.lvlText = piece.Find<Label>("level");
        });
        piece.Root.Add<PlayerProgressScene>(room =>
        {
            var row = piece.Place("mission");
            // The collection expression runs the query at once, so all rows are cloned before the
            // template is destroyed below.
            room.bars = [.. Enumerable.Range(0, MissionRows).Select(position => AddMissionRow(room, row, position))];
            row.Destroy();
            room.medals = Images("medal", Medals);
            room.trophies = Images("trophy", Trophies);
            room.trophiesQuestionMark = Images("unknown", Trophies);
            room.medalCount = piece.Find<Label>("medal count");
            room.medalCaption = piece.Find<Label>("medal caption");
            Array.ForEach(room.medals, static medal => medal.CatchesPointer = true);
        });

        piece.Back(ScreensUIID.screen_start).Clicked.Bind(piece.Root.Add<ActivatePlayerProgressIcon>(), static icon => icon.OnClick());

        // Parts are numbered from 1 but the array from 0: for "trophy" and 3 it holds "trophy 1"
        // to "trophy 3", with "trophy 1" at index 0.
        Image[] Images(string name, int count) => [.. Enumerable.Range(1, count).Select(number => piece.Find<Image>($"{name} {number}"))];
    }

    /// <summary>
    /// Clones the template under the same parent and moves the copy down by its position: row 0
    /// stays in place, row 3 lies 3 * 106 = 318 lower.
    /// </summary>
    private static MissionBarHandler AddMissionRow(PlayerProgressScene room, SceneObject template, int position)
    {
        var row = template.Clone(template.Parent);
        row.Name = $"mission {position + 1}";
        ((RectTransform)row.Transform).AnchoredPosition -= new Vector2(0, position * RowStep);
        return row.Add<MissionBarHandler>(bar =>
        {
            bar.speed = 7;
            bar.rewardButton = row.Get<Button>()!;
            bar.claimSign = ScreenLayout.FindPlace(row, "claim").Object;
            bar.fill = Find<Image>("progress");
            bar.icon = Find<Image>("icon");
            bar.iconCoin = Find<Image>("coins");
            bar.iconBills = Find<Image>("bills");
            bar.titleText = Find<Label>("title");
            bar.cuantityText = Find<Label>("count");
            bar.rewardText = Find<Label>("reward");
            // Passes the position counted from 0, not the number in the row's name. Each call
            // captures its own position, so the buttons do not share one.
            bar.rewardButton.Clicked.Add(() => room.ChargeNewMission(position));
        });

        // Searches inside this row only, because its clones have parts with the same names.
        T Find<T>(string name) where T : Component => ScreenLayout.Find<T>(row, name);
    }

    private static void BuildNewLevel(MenuPiece popUp)
    {
        popUp.Layout("popupDivision");
        popUp.Close("menu/go on");
        // Unlike the handler in the room, this one also gets a divisionImage.
        popUp.Root.Add<DivisionHandler>(division =>
        {
            division.divisionImage = popUp.Find<Image>("division");
            division.divisionName = popUp.Find<Label>("division name");
            division.lvlText = popUp.Find<Label>("level");
        });
        popUp.Place("division").Add<DropIn>();
        popUp.Place("rays").Add<Spin>();
    }

    /// <summary>Scale animation of the new badge: it starts large and bounces to its size.</summary>
    private sealed class DropIn : Component
    {
        /// <summary>
        /// Setting the scale first lets the animation start from 2.4 at each enabling. It shrinks
        /// to 0.9, below the final size, and only then grows to 1, which makes the bounce.
        /// </summary>
        protected override void OnEnabled()
        {
            Transform.LocalScale = new Vector3(2.4f);
            Tweens.Scale(Transform, 0.9f, 0.3f).Ease(Ease.InQuad).Then(() => Tweens.Scale(Transform, 1, 0.15f));
        }
    }
}
