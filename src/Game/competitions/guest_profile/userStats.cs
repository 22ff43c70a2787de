namespace Sevens.Competitions;

/// <summary>The kit room's panel with the player's name, results and coins. On his first visit it gives him a present.</summary>
public sealed class userStats : Component
{
    public const int FirstTimeCoins = 1000;

    public Label userName = null!, win = null!, lose = null!, draw = null!, coins = null!;

    /// <summary>Shown during the visit that brought the present.</summary>
    public Label present = null!;

    protected override void OnFirstFrame()
    {
        bool isFirstVisit = PrefsContainer.Instance.GetInt(nameof(FirstTimeCoins), 0) == 0;
        present.Object.Active = isFirstVisit;
        if (isFirstVisit)
            GivePresent();
        userOnline.Instance.StartRoutine(userOnline.Instance.GetUser());
        Refresh();
    }

    private void GivePresent()
    {
        PrefsContainer.Instance.SetInt(nameof(FirstTimeCoins), 1);
        Money.GiveCoins(FirstTimeCoins);
        present.Say("kit room/present", $"{FirstTimeCoins}");
        EventManager.TriggerEvent(GameEvents.CoinsLoaded);
        userOnline.Instance.StartRoutine(userOnline.Instance.PostCoins(FirstTimeCoins));
    }

    public void Refresh()
    {
        var record = PlayerSaveData.Instance;
        userName.IsPlain = true;
        userName.Text = DisplayName.OfPlayer;
        win.Text = $"{record.win}";
        lose.Text = $"{record.lose}";
        draw.Text = $"{record.draw}";
        coins.Text = $"{record.coins}";
    }
}
