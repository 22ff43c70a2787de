namespace Sevens.Competitions;

/// <summary>The kit room's panel with the player's name, results and coins. On his first visit it gives him a present.</summary>
public sealed class userStats : Component
{
    public const int FirstTimeCoins = 1000;

    public Label userName = null!, win = null!, lose = null!, draw = null!, coins = null!;

    /// <summary>The line for news, such as the present.</summary>
    public Label present = null!;

    protected override void OnFirstFrame()
    {
        present.Object.Active = false;
        if (PrefsContainer.Instance.GetInt(nameof(FirstTimeCoins), 0) == 0)
            GivePresent();
        userOnline.Instance.StartRoutine(userOnline.Instance.GetUser());
        Refresh();
    }

    private void GivePresent()
    {
        PrefsContainer.Instance.SetInt(nameof(FirstTimeCoins), 1);
        Money.GiveCoins(FirstTimeCoins);
        Announce("kit room/present", $"{FirstTimeCoins}");
        EventManager.TriggerEvent(GameEvents.CoinsLoaded);
        userOnline.Instance.StartRoutine(userOnline.Instance.PostCoins(FirstTimeCoins));
    }

    /// <summary>Shows a text until his next choice, or until he leaves.</summary>
    public void Announce(string key, params string[] values)
    {
        present.Object.Active = true;
        present.Say(key, values);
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
