/*
 * Plays rewarded and interstitial adverts in front of a test menu and checks which callback
 * answers. Each test opens or starts the menu, asks the facade for an advert, lets game time pass
 * and compares the collected answers with an exact list, so a missing, repeated or misplaced
 * answer fails. The rewarded test also checks that input, focus and sound of the menu are as
 * before once the advert has gone.
 */
namespace Sevens.Tests.Backend;

public class AdvertTests
{
    /// <summary>
    /// xUnit makes a new object for each case, so the list starts empty and holds the answers of
    /// one case in the order they came.
    /// </summary>
    private readonly List<string> answers = [];

    private static TavrelBack Facade => TavrelBack.Instance;

    [Theory]
    // what happens -> the one answer
    [InlineData("watched", "rewarded")]
    [InlineData("back", "video skipped")]
    [InlineData("skip clicked", "video skipped")]
    [InlineData("scene changed", "video skipped")]
    [InlineData("fails", "failed to load rewarded video")]
    [InlineData("never available", "failed to load rewarded video")]
    public void A_rewarded_advert_answers_once_and_no_press_reaches_the_screen_beneath(string course, string answer)
    {
        var menu = TestMenu.Open(prepare: () => TestBackend.Init());
        var adverts = (BoardAdverts)Facade.Adverts;
        // Two ways to the same error text: an advert that is there but does not show, and one that
        // never becomes available.
        adverts.FailsToShow = course == "fails";
        adverts.IsRewardedVideoAvailable = course != "never available";
        _ = menu.Pad;
        string? focused = menu.Focused;

        Facade.ADS_ShowAdRewarded("", _ => answers.Add("rewarded"), error => answers.Add(error.ErrorDescription));
        // An answer must not come inside the call, not even for an advert that fails.
        Assert.Empty(answers);
        // In the two failing courses no advert is there to catch the input, so the presses and the
        // silence are checked only for the others.
        if (course is not ("fails" or "never available"))
        {
            menu.Press(PadButton.Down, PadButton.South, PadButton.North, PadButton.Menu);
            menu.Click(focused!);
            Assert.Equal(0, SoundListener.Volume);
        }

        if (course == "back")
            menu.Press(PadButton.East);
        if (course == "skip clicked")
            menu.Click(menu.Find<Label>("skip text"));
        if (course == "scene changed")
            menu.Load("screen_start");
        menu.Seconds(31);

        // Comparing with a list of one also proves that leaving the advert early brings no second
        // answer later in the 31 seconds.
        Assert.Equal([answer], answers);
        Assert.Equal((1, "screen_start", null, focused), (SoundListener.Volume, menu.Screen, menu.PopUp, menu.Focused));
        Assert.Empty(Scenes.FindAll<AdBackground>());
        Assert.Empty(menu.Errors);
    }

    [Fact]
    public void A_second_advert_is_refused_and_the_first_runs_on_in_the_pause()
    {
        var menu = TestMenu.Open(prepare: () => TestBackend.Init());
        Time.Scale = 0;
        Facade.ADS_ShowAdRewarded("", _ => answers.Add("first"), _ => answers.Add("first failed"));
        Facade.ADS_ShowAdRewarded("", _ => answers.Add("second"), _ => answers.Add("second refused"));
        menu.Seconds(AdvertFilm.Seconds + 1);

        // The refusal comes first because it does not wait for the running film, which reaches its
        // own end although the time scale is 0.
        Assert.Equal(["second refused", "first"], answers);
    }

    [Theory]
    [InlineData(false, "failed")]
    [InlineData(true, "seen")]
    public void There_are_interstitials_only_while_the_store_is_open(bool isOpen, string answer)
    {
        var menu = TestMenu.Start();
        Facade.Store = isOpen ? new TestStore() : new ClosedStore();
        // Before Init both kinds are unavailable, even in the case with the open store.
        Assert.False(Facade.ADS_IsAdRewardedAvailable("") || Facade.ADS_IsAdInterstitialAvailable(""));
        TestBackend.Init();
        menu.Frames(2);

        Assert.Equal(isOpen, Facade.ADS_IsAdInterstitialAvailable(""));
        Facade.ADS_ShowAdInterstitial("", _ => answers.Add("seen"), _ => answers.Add("failed"));
        // With the store open the film must run to its end before the answer; with it closed the
        // failure has to come within 0.2 seconds.
        menu.Seconds(isOpen ? AdvertFilm.Seconds + 1 : 0.2f);
        Assert.Equal([answer], answers);
    }
}
