namespace Sevens.App;

/// <summary>The experience bar. Each point of a reward flies into it as a marker, and the bar fills as the markers arrive.</summary>
public sealed class ExperienceBarHandler : Component
{
    /// <summary>The hidden template of a marker.</summary>
    public UIMoveObjectToPoint xpObj = null!;

    public RectTransform initialXpPosition = null!, endXpPosition = null!;
    public Label xpText = null!;
    public Label? lvlText;
    public Image divisionImg = null!;
    public Image bar = null!;

    /// <summary>Points per second.</summary>
    public float xpSpeed = 1;

    private readonly List<UIMoveObjectToPoint> xpItems = [];
    private float partialXP;
    private int partialMaxXP, initialXp, xpArrivalCounter;

    /// <summary>Points at which the fill animation ends; null while none runs.</summary>
    private int? goal;

    /// <summary>A reward is on its way into the bar. It may bring a new level.</summary>
    public bool IsFilling => goal != null;

    private static PlayerSaveData Record => PlayerSaveData.Instance;

    private static int Need => ParseExperienceLevel.GetInstance().GetXPForLvl(Record.lvl);

    /// <summary>Builds the player's plate, 560 by 104 units with picture, name, bar and badge, in the middle of a place.</summary>
    public static ExperienceBarHandler AddTo(SceneObject place) => AddToPlate(ScreenLayout.Build("player_plate", place).Object);

    /// <summary>Wires up a plate that a screen file has built; see "player_plate.json" for the names it needs.</summary>
    internal static ExperienceBarHandler AddToPlate(SceneObject plate)
    {
        Find<Image>("avatar").Object.Add<AvatarLoader>(static avatar => avatar.mainAvatar = true);
        plate.Add<DisplayName>(name => name.displayText = Find<Label>("name"));
        var marker = Find<Image>("marker").Object;
        marker.Active = false;
        return plate.Add<ExperienceBarHandler>(handler =>
        {
            handler.xpObj = marker.Add<UIMoveObjectToPoint>();
            handler.xpSpeed = 8;
            handler.bar = Find<Image>("experience");
            handler.xpText = Find<Label>("points");
            handler.divisionImg = Find<Image>("division");
            handler.initialXpPosition = (RectTransform)marker.Transform;
            handler.endXpPosition = (RectTransform)handler.bar.Transform;
        });

        T Find<T>(string name) where T : Component => ScreenLayout.Find<T>(plate, name);
    }

    /// <summary>Saves the reward at once, and then shows it. A new level opens "popupDivision".</summary>
    public void AddXP(int xp)
    {
        if (xp < 1)
            return;

        partialXP = initialXp = Record.currentXP;
        partialMaxXP = Need;
        Record.AddXp(xp);
        xpArrivalCounter = 0;
        xpItems.RemoveAll(static marker => !marker.Exists());
        for (int i = 0; i < xp; i++)
            xpItems.Add(SendMarker());

        bool isNewLevel = Record.currentXP == 0;
        goal = isNewLevel ? partialMaxXP : Record.currentXP;
        if (isNewLevel)
            TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.EVENT_LEVEL_UP);
    }

    protected override void OnEnabled() => ShowSaved();

    protected override void OnFrame()
    {
        if (goal is not { } end)
            return;

        partialXP = MathF.Min(partialXP + Time.Delta * xpSpeed, initialXp + xpArrivalCounter);
        if (partialXP < end)
        {
            Show(partialXP, partialMaxXP);
            return;
        }

        goal = null;
        ShowSaved();
        if (end < partialMaxXP)
            return;
        EventManager.TriggerEvent(GameEvents.LevelUp);
        LoadMultipleScenes.Current?.OpenPopUp(PopUpUIID.popupDivision);
    }

    private UIMoveObjectToPoint SendMarker()
    {
        var marker = xpObj.Object.Clone(xpObj.Object.Parent).Get<UIMoveObjectToPoint>()!;
        marker.Transform.LocalPosition = initialXpPosition.LocalPosition - new Vector3(Chance.Show.Float(0, 2) * UIMoveObjectToPoint.CanvasUnits, 0, 0);
        marker.Object.Active = true;
        marker.GoToPoint(() => xpArrivalCounter++, endXpPosition.Position, Chance.Show.Float(1.3f, 3));
        return marker;
    }

    private void ShowSaved()
    {
        Show(Record.currentXP, Need);
        lvlText?.Text = Record.lvl.ToString();
        divisionImg.Sprite = Divisions.Badge(Record.lvl);
    }

    private void Show(float points, int need)
    {
        bar.Fill = points / need;
        xpText.Text = $"{(int)points}/{need}";
    }
}
