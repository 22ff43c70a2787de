/*
 * Builds the upgrade pop-up by cloning one template row for each stat and giving each row a bar
 * with its own UpgradesMaskHandler. That handler owns the purchase and hides its row's button when
 * the stat can't grow. DoneWhenTrained watches those buttons every frame and brings up "done" when
 * the last one has gone.
 */
namespace Sevens.Economy;

/// <summary>Builds "popupUpgrades": the captain and a row for each of his four stats.</summary>
internal static class TrainingPopUp
{
    private const int Steps = 10;
    private const float RowDistance = 162;

    /// <summary>
    /// Listed from top to bottom. Stat has to be one of the names that UpgradesMaskHandler switches
    /// on, as any other would read as 0 and never be raised.
    /// </summary>
    private static readonly (string Stat, string Name, string Icon)[] rows =
    [
        ("speed", "training/speed", "Icons/power_speed"), ("stamina", "training/breath", "Icons/energy"),
        ("precision", "training/precision", "Icons/goal"), ("tackle", "training/tackling", "Icons/power_tackle"),
    ];

    public static void Register() => MenuScene.AddPopUp(PopUpUIID.popupUpgrades, Build);

    private static void Build(MenuPiece popUp)
    {
        var screen = popUp.Layout("popupUpgrades").Object;
        popUp.Canvas.Object.Add<ShowsPurse>();
        FigureView.AddTo(ScreenLayout.FindPlace(screen, "captain"), "Dancing Running Man", turn: -14);

        var template = popUp.Place("row");
        // Rows are placed downwards from the template's position, by 0, 162, 324 and 486 units.
        foreach (var (number, (stat, name, icon)) in rows.Index())
        {
            var row = template.Clone(template.Parent);
            ((RectTransform)row.Transform).AnchoredPosition -= new Vector2(0, number * RowDistance);
            ScreenLayout.Find<Label>(row, "name").Say(name);
            ScreenLayout.Find<Image>(row, "icon").Sprite = Resources.Need<Sprite>(icon);
            // Comes after the name and icon are set, because BuildBar copies both from the row for
            // the purchase question.
            BuildBar(row, stat);
        }

        template.Destroy();
        popUp.Close("done");
        popUp.Root.Add<DoneWhenTrained>(it => it.done = popUp.Place("done")).done.Active = false;
    }

    private static void BuildBar(SceneObject row, string stat)
    {
        var track = ScreenLayout.FindPlace(row, "track");
        var fill = ScreenLayout.FindPlace(row, "fill");
        // Track and fill get the same pips in different colours; the mask on the fill then cuts
        // off its pips beyond the filled share, leaving those of the track in view.
        AddPips(track, "sand");
        AddPips(fill, "tangerine");
        fill.Object.Add<Mask>();

        var button = ScreenLayout.Find<Button>(row, "buy");
        button.Object.Name = stat;
        var bar = fill.Object.Add<UpgradesMaskHandler>(bar =>
        {
            bar.type = stat;
            bar.upgradeButton = button;
            bar.atCap = ScreenLayout.FindPlace(row, "training/full").Object;
            bar.priceText = ScreenLayout.Find<Label>(row, "cost");
            bar.cuantityText = ScreenLayout.Find<Label>(row, "value");
            bar.icon = ScreenLayout.Find<Image>(row, "icon").Sprite;
            bar.nameKey = ScreenLayout.Find<Label>(row, "name").Key!;
            bar.buyAnimation = ScreenLayout.FindPlace(row, "icon").Object.Add<Bump>();
        });
        button.Clicked.Add(bar.Increase);
    }

    private static void AddPips(RectTransform bar, string color)
    {
        // A bar 600 wide gives steps of 60: pips 52 wide, starting at 4, 64, 124 and so on, with
        // gaps of 8 between them.
        float step = bar.Size.X / Steps;
        for (int i = 0; i < Steps; i++)
        {
            RectTransform.Make("pip", bar.Object).Pin(0, 0.5f, i * step + 4, 0, step - 8, 28).Object.Add<Image>(pip =>
            {
                pip.Sprite = Resources.Need<Sprite>("UI/bar_fill");
                pip.Color = Style.Color(color);
                pip.CatchesPointer = false;
            });
        }
    }

    /// <summary>Shows "Done" once no stat can grow: the rows are no buttons then, and the focus needs a place.</summary>
    private sealed class DoneWhenTrained : Component
    {
        public SceneObject done = null!;

        private readonly List<UpgradesMaskHandler> bars = [];

        /// <summary>
        /// Hidden bars are gathered too, so that a bar not yet shown still counts.
        /// </summary>
        protected override void OnCreated() => Object.GetAllBelow(bars, hidden: true);

        protected override void OnFrame() => done.Active = !bars.Exists(static bar => bar.upgradeButton.Object.Active);
    }
}
