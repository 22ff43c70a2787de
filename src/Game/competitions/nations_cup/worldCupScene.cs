/*
 * Brings the cup up to date once, in OnFirstFrame, and then turns keys and clicks into changes of
 * view. The order of the opening matters: a cup must exist before CatchUp draws results, and those
 * must exist before the next rival can be named. worldCupData holds the progress and matchData the
 * teams of the next match, while the screen itself keeps the group shown and the overlay that is
 * up. Buttons go from highlighted to selected on Select, and Back takes that step back before it
 * leaves the board.
 */
using static Sevens.Competitions.worldCupData;

namespace Sevens.Competitions;

/// <summary>
/// The Nations Cup board, scene "WorldCup Menu". Each time it opens it begins a cup or draws the other teams' results, sets the player's
/// next rival, and shows the groups or the bracket.
/// </summary>
public sealed class worldCupScene : PolledScreen
{
    /// <summary>Seconds before an overlay begins to fade, and of its fade.</summary>
    private const float IntroWaitDuration = 1, IntroDuration = 2;

    // Where the next match and the play button stand in the bracket, from their places beside the groups.
    private static readonly Vector2 nextMatchShift = new(546, 84), playButtonShift = new(-70, -46);

    /// <summary>
    /// In the order of cupState from octavos on: for the quarter-finals Light computes 4 - 3 = 1.
    /// </summary>
    private static readonly string[] roundNames = ["nations/round of 16", "cup/quarter-final", "cup/semi-final", "cup/final"];

    public countriesMenuManager countriesMan = null!;
    public LockerDataContainer lockerData = null!;
    public CupAnnouncer announcer = null!;
    public CupGroupsView GroupsContainer = null!;
    public CupBracketView CupContainer = null!;

    /// <summary>The next match and the buttons.</summary>
    public ScreenLayout controls = null!;

    public buttonMenu ButtonPlayer = null!, ButtonGroups = null!;
    public FigureView ModelHome = null!, ModelAway = null!;
    public Button upButton = null!, downButton = null!;
    public CanvasGroup IntroContainer = null!, WinContainer = null!;

    /// <summary>The captain and two mates on the champion's overlay.</summary>
    public (FigureView Figure, int SquadIndex)[] champions = [];

    public MenuDialog leaveQuestion = null!;

    /// <summary>The intro or the champion's overlay is up.</summary>
    private bool isIntroRunning;

    /// <summary>The champion's overlay waits to be dismissed.</summary>
    private bool isWinRunning;

    public int selectedGroup { get; private set; }

    private static worldCupData Cup => worldCupData.Instance;
    private static matchData Settings => matchData.Instance;
    private static bool inWinInstance => Cup.Stage == cupState.end;

    // ---- opening

    protected override void OnFirstFrame()
    {
        if (Settings.gameMode != matchData.GameMode.intCup) // opened directly: otherwise the choice of country has set it
            QuickMatch.SetFreeMode(matchData.GameMode.intCup);
        controllersManager.SeatAlone();
        IntroContainer.Object.Active = WinContainer.Object.Active = false;
        // There are no groups before the first cup. Lose is set by the choice of country, by
        // elimination and by EndCup.
        if (Cup.countries.Length == 0 || Cup.Lose)
            BeginCup();
        // The player takes the home side, since worldCupData reads his goals from the first entry
        // of a result.
        Settings.homeTeam.country = Cup.Player.country;

        // Read before SetRival replaces it, because the announcer is given the opponent of the
        // match just played.
        var awayLastMatch = Settings.awayTeam.country!;
        // Has to precede NextRival. After a win from slot 0 in the round of 16 the player's last
        // known slot would still be 0, and slot 1 holds the rival he has just beaten. Once the
        // round is settled he stands in slot 16 and meets slot 17.
        Cup.CatchUp();
        // A champion has no next rival, and the away team stays as it was.
        if (Cup.NextRival is { } rival)
            QuickMatch.SetRival(rival);
        // Before the first match there is no result to announce; a new cup has its intro instead.
        // On the way back from the formations no match has been played, so the announcer gets
        // null. The flag is cleared below and counts for one opening only.
        if (Cup.Stage > cupState.primerPartido)
            Announce(Settings.CommingFromFormationsWorldCup ? null : awayLastMatch);
        Settings.CommingFromFormationsWorldCup = false;

        updateGroup();
        ShowNextMatch();
        if (inWinInstance)
            ShowChampion();
    }

    private void BeginCup()
    {
        var own = Settings.homeTeam.country!;
        // Must leave the cup with its groups filled and this country as entry 0 of group A, as
        // OnFirstFrame reads Cup.Player right afterwards.
        countriesMan.initializeCountriesWorldCup(own);
        ShowOverlay(IntroContainer, own);
        StartRoutine(PlayIntro());
    }

    private IEnumerator<Wait> PlayIntro()
    {
        yield return Wait.Until(static () => !transitionVideoManager.Instance.playing); // or it would fade behind the curtain
        FadeOut(IntroContainer, EndIntro);
        // FadeOut returns at once, so the voice runs alongside the fade. EndIntro follows when the
        // overlay is gone, about three seconds later: one of waiting and two of fading.
        announcer.StartRoutine(announcer.WaitAndPlayIntroSound());
    }

    private void Announce(ScriptableCountry? awayLastMatch)
    {
        // A champion has neither a group match nor a draw ahead, so he gets the voice alone.
        if (!inWinInstance)
            EventManager.TriggerEvent(Cup.IsGroupStage ? GameEvents.GroupStage : GameEvents.PlayOffDraw);
        announcer.OnGroupVoice(awayLastMatch);
    }

    private void updateGroup()
    {
        GroupsContainer.screen.Object.Active = Cup.IsGroupStage;
        CupContainer.screen.Object.Active = !Cup.IsGroupStage;
        if (Cup.IsGroupStage)
            GroupsContainer.Show(Cup, selectedGroup);
        else
            CupContainer.Show(Cup);
    }

    private void ShowNextMatch()
    {
        var panel = controls.FindPlace("next match");
        ButtonGroups.Object.Active = Cup.IsGroupStage;
        // A champion has no next match. Returning below also keeps Light from indexing roundNames
        // with 7 - 3 = 4, past its end.
        panel.Object.Active = ButtonPlayer.Object.Active = !inWinInstance;
        if (inWinInstance)
        {
            controls.Find<Label>("hints").Text = "<sprite=Back>  <text=menu/back>";
            return;
        }

        if (!Cup.IsGroupStage)
        {
            // Added to the place from the layout, so this may run only once per opening; a second
            // call would shift the panel again.
            panel.AnchoredPosition += nextMatchShift;
            ((RectTransform)ButtonPlayer.Transform).AnchoredPosition += playButtonShift;
        }

        var away = Settings.awayTeam;
        Cup.Player.country.ShowOn(controls.Find<Image>("home flag"), controls.Find<Label>("home name"));
        away.country!.ShowOn(controls.Find<Image>("away flag"), controls.Find<Label>("away name"));
        DressCaptains();
        Light(ButtonPlayer);
    }

    /// <summary>Both wear what they will wear in the match.</summary>
    private void DressCaptains()
    {
        lockerData.SetSnicker();
        lockerData.SetAccessory();
        var away = Settings.awayTeam;
        // The home team is passed along with the away team, so a change of the player's kit has to
        // come through here again and not just redress his own captain.
        KitChoice.DressComputer(Settings.homeTeam, away, QuickMatch.Stadium);
        ModelHome.DressAsCaptain(Settings.homeTeam);
        ModelAway.dresser.initialSetupCustom(away.country!, 1, away.camiseta, away.camisetaArquero);
    }

    /// <summary>Once selected, the play button shows that the next press starts the match.</summary>
    private void Light(buttonMenu button, bool isSelected = false)
    {
        (button == ButtonPlayer ? ButtonGroups : ButtonPlayer).active();
        if (isSelected)
            button.select();
        else
            button.highlight();
        // The texts depend on the states set just above, so they are written last.
        controls.Find<Label>("hints").Text = "<sprite=UIDown>  <text=team/kit>     "
            + (ButtonGroups.isSelected() ? "<sprite=UILeft> <sprite=UIRight>  <text=nations/groups>" : "<sprite=Select>  <text=menu/choose>")
            + "     <sprite=Back>  <text=menu/back>";
        controls.Find<Label>("play text").Key = ButtonPlayer.isSelected() ? "match/kick-off" : Cup.IsGroupStage ? "menu/play" : roundNames[Cup.Stage - cupState.octavos];
    }

    // ---- overlays

    private void ShowOverlay(CanvasGroup overlay, ScriptableCountry country)
    {
        // Raised for both overlays: it stops OnPress and locks the controls until FadeOut has
        // finished.
        isIntroRunning = overlay.Object.Active = true;
        country.ShowOn(ScreenLayout.Find<Image>(overlay.Object, "flag"), ScreenLayout.Find<Label>(overlay.Object, "country"));
    }

    /// <summary>
    /// The flag falls when the fade ends, not when it starts, so keys stay blocked while the
    /// overlay is still visible.
    /// </summary>
    private void FadeOut(CanvasGroup overlay, Action? then = null) => Tweens.Fade(overlay, 0, IntroDuration).After(IntroWaitDuration).Ease(Ease.InCubic).Then(() =>
    {
        isIntroRunning = overlay.Object.Active = false;
        then?.Invoke();
    });

    private static void EndIntro() => EventManager.TriggerEvent(GameEvents.GroupStage);

    private void ShowChampion()
    {
        // Lets Select through to EndWin although ShowOverlay blocks the other keys.
        isWinRunning = true;
        ShowOverlay(WinContainer, Cup.Player.country);
        Focus.Current = ScreenLayout.Find<Button>(WinContainer.Object, "menu/go on");
        foreach (var (figure, index) in champions)
        {
            // The champions wear the kit that the player last chose for the home team.
            figure.dresser.InitialSetup(Cup.Player.country, Settings.homeTeam.camiseta, Settings.homeTeam.camisetaArquero, null, index, 0);
            figure.dresser.Look(Expression.Happy);
            figure.Hold(figure.pose);
        }
    }

    private void EndWin()
    {
        const float Growth = 1.5f;
        // Cleared first, so that another Select during the fade does not start the ending again.
        isWinRunning = false;
        Focus.Current = null;
        // The trophy grows during the second of waiting, before the fade begins.
        Tweens.Scale(ScreenLayout.FindPlace(WinContainer.Object, "trophy"), Growth, IntroWaitDuration);
        FadeOut(WinContainer);
    }

    // The focus ball is drawn over every canvas, so it must not lie on a button below an overlay.
    protected override void OnLateFrame() => controls.Object.Get<CanvasGroup>()!.Interactable = !isIntroRunning;

    // ---- input

    protected override void OnPress(int seat, MenuKey key)
    {
        // isIntroRunning is still set after EndWin, so the same press goes no further than the
        // next test.
        if (isWinRunning && key == MenuKey.Select)
            EndWin();
        // && binds before ||: an overlay stops every key, and the champion's board behind it
        // answers to Back alone.
        if (isIntroRunning || inWinInstance && key != MenuKey.Back)
            return;
        switch (key)
        {
            case MenuKey.Select when ButtonPlayer.isSelected():
                Play();
                break;
            // The first Select only marks the highlighted button; for the play button a second one
            // starts the match. With the groups button selected, Select matches no case.
            case MenuKey.Select when !ButtonGroups.isSelected():
                controllersManager.SeatAlone();
                Light(ButtonPlayer.isHighlighted() ? ButtonPlayer : ButtonGroups, isSelected: true);
                EventManager.TriggerEvent(GameEvents.UISelect);
                break;
            case MenuKey.Back:
                GoBack();
                break;
            case MenuKey.Up or MenuKey.Down:
                changeCamiseta(down: key == MenuKey.Down);
                break;
            // Previous and Next page through the groups at any time of the group stage, while Left
            // and Right do so only after the groups button has been selected. Otherwise they move
            // the highlight, in the cases further down.
            case MenuKey.Previous when Cup.IsGroupStage:
            case MenuKey.Left when ButtonGroups.isSelected():
                PrevGroup();
                break;
            case MenuKey.Next when Cup.IsGroupStage:
            case MenuKey.Right when ButtonGroups.isSelected():
                NextGroup();
                break;
            case MenuKey.Left when ButtonGroups.isHighlighted():
            case MenuKey.Right when ButtonPlayer.isHighlighted() && Cup.IsGroupStage:
                Light(key == MenuKey.Left ? ButtonPlayer : ButtonGroups);
                EventManager.TriggerEvent(key == MenuKey.Left ? GameEvents.UIPrevious : GameEvents.UINext);
                break;
        }
    }

    public void Play()
    {
        EventManager.TriggerEvent(GameEvents.UIStart);
        StandAloneMenu.GoTo(FormationScreens.SceneName);
    }

    /// <summary>For the mouse: the groups button shows the next group.</summary>
    public void ClickGroups()
    {
        // Selecting alone would leave the same group on show, so one click does both.
        Light(ButtonGroups, isSelected: true);
        NextGroup();
    }

    /// <summary>
    /// Wraps from the last group to the first: (7 + 1) % 8 = 0.
    /// </summary>
    private void NextGroup() => ShowGroup((selectedGroup + 1) % Cup.countries.Length, 1);

    /// <summary>
    /// The length is added first because % keeps the sign in C#: from group 0, (0 + 8 - 1) % 8 = 7,
    /// where -1 % 8 would stay -1.
    /// </summary>
    private void PrevGroup() => ShowGroup((selectedGroup + Cup.countries.Length - 1) % Cup.countries.Length, -1);

    public void ShowGroup(int group, int step)
    {
        // Set before updateGroup, which reads it. The step chooses only the direction of the slide
        // and the sound, not the group.
        selectedGroup = group;
        updateGroup();
        GroupsContainer.slide.Play(step);
        EventManager.TriggerEvent(step < 0 ? GameEvents.UIPrevious : GameEvents.UINext);
    }

    private void changeCamiseta(bool down)
    {
        var home = Settings.homeTeam;
        // Outfield players and goalkeeper share one kit index, so both move together.
        home.camiseta = home.camisetaArquero = LockerDataContainer.NextKit(home.country!, home.camiseta, down);
        Wobble.Blink(down ? downButton : upButton);
        DressCaptains();
        EventManager.TriggerEvent(GameEvents.UINext);
    }

    private void GoBack()
    {
        if (ButtonPlayer.isSelected() || ButtonGroups.isSelected())
        {
            // Goes back to highlighted on the same button, so leaving from a selected button takes
            // a second Back.
            Light(ButtonPlayer.isSelected() ? ButtonPlayer : ButtonGroups);
            EventManager.TriggerEvent(GameEvents.UICancel);
        }
        else if (inWinInstance)
        {
            // The cup is won and nothing can be lost by leaving, so no question is asked.
            EndCup();
        }
        else
        {
            leaveQuestion.Open(EndCup);
        }
    }

    private static void EndCup()
    {
        // Makes the next opening of the board begin a new cup instead of resuming this one.
        Cup.Lose = true;
        StandAloneMenu.GoToMainMenu();
    }
}
