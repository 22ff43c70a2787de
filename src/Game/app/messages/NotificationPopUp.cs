namespace Sevens.App;

/// <summary>The notification banner at the lower left, for short news such as an unclaimed mission reward. Its queue holds only the newest message.</summary>
public sealed class NotificationPopUp : Component
{
    private const int Order = 40; // over the pop-ups
    private const float SlideSeconds = 0.25f, SlideUnits = 160;

    public Label text = null!;
    public RectTransform strip = null!;

    /// <summary>Seconds that a banner stays.</summary>
    public float time = 3;

    /// <summary>The icon; for a reward, that of its mission.</summary>
    public Image coin = null!;

    /// <summary>Where it stands; in the shop between title and purse, because the shop has an offer at the lower left.</summary>
    public RectTransform corner = null!, shopPlace = null!;

    /// <summary>Seconds left for the shown banner.</summary>
    private float counter;

    private (string Key, string Icon)? waiting;
    private ConexionManager? connection;

    private Animator animator => Object.Get<Animator>()!;

    internal static void Build()
    {
        var banner = ScreenLayout.Build("banner", Canvas.Make("Banner", Order).Object);
        banner.Find<Image>("strip").CatchesPointer = false;
        var shown = Vector2.Zero;
        var away = new Vector2(0, -SlideUnits);
        banner.Object.Add<CanvasGroup>().Alpha = 0;
        banner.Object.Add<Animator>(animator => animator.Controller = new AnimatorController
        {
            Name = "banner",
            States =
            [
                new AnimatorState { Name = "rest", Loop = true, Length = 1 },
                new AnimatorState { Name = "in", Properties = new PropertyClip("in", SlideSeconds).Move("", (0, away), (SlideSeconds, shown)).Fade("", (0, 1)) },
                new AnimatorState { Name = "out", Properties = new PropertyClip("out", SlideSeconds).Move("", (0, shown), (SlideSeconds, away)).Fade("", (0, 1), (SlideSeconds, 0)) },
            ],
        });
        banner.Object.Add<NotificationPopUp>(news =>
        {
            news.text = banner.Find<Label>("news");
            news.strip = banner.FindPlace("strip");
            news.coin = banner.Find<Image>("icon");
            news.corner = banner.FindPlace("corner");
            news.shopPlace = banner.FindPlace("in shop");
        });
    }

    public void OnMissionMessageReward(EventData data) => Announce("claim reward", "Icons/missions/" + data.stringData);

    public void OnMessageReceive(int number) => Announce("matches updated", "Icons/challenge");

    protected override void OnCreated()
    {
        connection = ConexionManager.instance;
        connection?.onUpdateMatches += OnMessageReceive;
    }

    protected override void OnDestroyed() => connection?.onUpdateMatches = (connection.onUpdateMatches - OnMessageReceive)!;

    protected override void OnEnabled() => EventManager.StartListening(GameEvents.MissionRewardMessage, OnMissionMessageReward);

    protected override void OnDisabled() => EventManager.StopListening(GameEvents.MissionRewardMessage, OnMissionMessageReward);

    protected override void OnFrame()
    {
        if (counter <= 0)
        {
            if (waiting is var (key, icon))
                Announce(key, icon);
        }
        else if (!transitionVideoManager.Instance.playing && (counter -= Time.Delta) <= 0) // nobody reads it behind the curtain
        {
            animator.FadeTo("out");
        }
    }

    /// <param name="icon">Resource path of a picture.</param>
    public void Announce(string key, string icon)
    {
        waiting = counter > 0 ? (key, icon) : null;
        if (waiting != null)
            return;

        counter = time;
        text.Key = key;
        coin.Sprite = Resources.Need<Sprite>(icon);
        bool isInShop = LoadMultipleScenes.Current?.TopPopUp is nameof(PopUpUIID.popupMoreCoins) or nameof(PopUpUIID.popupEnergyDrinkStore);
        strip.SetParent(isInShop ? shopPlace : corner, keepWorld: false);
        animator.FadeTo("in");
    }
}
