/*
 * Runs a small sequence over three containers: question, chosen stars and thanks. Register builds
 * the pop-up and ties each star button to Rate, which locks the buttons, shows the chosen stars
 * and starts the Thank routine. Thank waits, swaps in the thanks and records the score. OnEnabled
 * puts the question back for the next opening, and Back ends the sequence at any point.
 */
namespace Sevens.App;

/// <summary>The rating pop-up: one to five stars, a pause, then thanks. Five stars open the store page, if the settings name one.</summary>
public sealed class RateAppHandler : Component
{
    /// <summary>
    /// Four stars count as good and get the cheering thanks, but only five mark the game as rated
    /// and lead to the store page.
    /// </summary>
    private const int BestRate = 5, LeastGoodRate = 4;
    private const float MeantScale = 1.22f;

    public SceneObject likeContainer = null!, likedContainer = null!, feedbackContainer = null!;

    /// <summary>The filled stars, in order.</summary>
    public SceneObject[] stars = [];

    public Button[] buttonstars = [];

    /// <summary>Seconds from the rating to the thank-you message.</summary>
    public float ratedDelay = 2;

    /// <summary>The stars beside the thank-you message.</summary>
    public SceneObject[] thankedStars = [];

    public Label thanks = null!;

    /// <summary>Who says thanks.</summary>
    public Figure coach = null!;

    internal static void Register() => MenuScene.AddPopUp(PopUpUIID.popupRate, static popUp =>
    {
        popUp.Layout("popupRate");
        var rating = popUp.Root.Add<RateAppHandler>(rating =>
        {
            rating.likeContainer = popUp.Place("question");
            rating.likedContainer = popUp.Place("chosen");
            rating.feedbackContainer = popUp.Place("thanks");
            rating.stars = Five("full");
            rating.thankedStars = Five("thanked");
            rating.thanks = popUp.Find<Label>("rate/thanks");
            rating.coach = popUp.Find<Figure>("thankful coach");
            rating.buttonstars = Array.ConvertAll(Five("star"), static star => star.Get<Button>()!);
        });
        foreach (var (index, star) in rating.buttonstars.Index())
        {
            star.Object.Get<Image>()!.CatchesPointer = true;
            // Index starts at zero and ratings at one, so the first star calls Rate(1) and the
            // last Rate(5).
            star.Clicked.Add(() => rating.Rate(index + 1));
        }

        popUp.Find<Button>("menu/go on").Clicked.Add(rating.Back);
        popUp.Back(rating.Back);

        // Places are numbered from one in the layout: "full" yields "full 1" to "full 5". The
        // array order therefore matches the rating, on which ShowFirst and the click handlers
        // rely.
        SceneObject[] Five(string name) => [.. Enumerable.Range(1, BestRate).Select(number => popUp.Place($"{name} {number}"))];
    });

    public void Rate(int rate)
    {
        // Locked before the pause begins, so that a second click can't start another Thank routine
        // beside the first.
        AllowChoice(false);
        ShowFirst(stars, rate);
        ShowFirst(thankedStars, rate);
        // The question stays visible under the chosen stars until Thank replaces both.
        Show(question: true, chosen: true, thanks: false);
        StartRoutine(Thank(rate));
    }

    public void Back()
    {
        // Leaving during the pause cancels Thank, so that rating is neither saved nor logged. It
        // also keeps the thanks from appearing after the pop-up has closed.
        StopRoutines();
        Show(question: false, chosen: false, thanks: false);
        LoadMultipleScenes.Current?.ClosePopUp();
    }

    protected override void OnEnabled()
    {
        Show(question: true, chosen: false, thanks: false);
        AllowChoice(true);
    }

    // The stars fill up to the one that has the focus.
    protected override void OnLateFrame()
    {
        // With the focus on the third star, meant is 2: stars 0 to 2 are full and star 2 is
        // enlarged. Focus elsewhere gives -1, which leaves the whole row empty.
        int meant = Focus.Current is Button focused ? Array.IndexOf(buttonstars, focused) : -1;
        for (int i = 0; i < buttonstars.Length; i++)
        {
            // The size is taken afresh from the matching filled star, so the enlargement doesn't
            // build up from frame to frame. Locked buttons keep the normal size.
            buttonstars[i].Object.Get<Image>()!.Sprite = Resources.Need<Sprite>(i <= meant ? "Icons/star_full" : "Icons/star_empty");
            ((RectTransform)buttonstars[i].Transform).Size = ((RectTransform)stars[i].Transform).Size * (i == meant && buttonstars[i].Interactable ? MeantScale : 1);
        }
    }

    private IEnumerator<Wait> Thank(int rate)
    {
        yield return Wait.Seconds(ratedDelay);
        bool isGood = rate >= LeastGoodRate;
        thanks.Key = isGood ? "rate/thanks" : "rate/thanks for few";
        coach.Animation = isGood ? "cheer" : "talk";
        Show(question: false, chosen: false, thanks: true);
        if (rate == BestRate)
        {
            // The rating is saved before the store page opens and the player leaves the game.
            PlayerSaveData.Instance.appRated = true;
            PlayerSaveData.Instance.Save();
            if (ServiceSettings.Current.storeAddress != "")
                Game.Current.Platform.OpenAddress(ServiceSettings.Current.storeAddress);
        }

        TavrelBack.Instance.AnalyticsLogEvent(KvAnalytics.RATING_SELECTED, new KvEventParameter(KvAnalytics.PARAM_SCORE, rate));
    }

    private void Show(bool question, bool chosen, bool thanks)
    {
        likeContainer.Active = question;
        likedContainer.Active = chosen;
        feedbackContainer.Active = thanks;
    }

    private void AllowChoice(bool allowed) => Array.ForEach(buttonstars, star => star.Interactable = allowed);

    /// <summary>
    /// Sets the whole row, not just the first stars, so a lower rating also clears what an earlier,
    /// higher one had lit.
    /// </summary>
    private static void ShowFirst(SceneObject[] row, int count)
    {
        for (int i = 0; i < row.Length; i++)
            row[i].Active = i < count;
    }
}
