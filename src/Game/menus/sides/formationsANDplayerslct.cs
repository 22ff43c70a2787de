namespace Sevens.Menus;

/// <summary>Chains the two steps of the scene "playerSelect": first the sides, then a formation screen for each side that has a person.</summary>
public sealed class formationsANDplayerslct : PolledScreen
{
    public playerSelectMenu playerSelectMan = null!;
    public controllersManager controllersMan = null!;

    /// <summary>For a match in which only one side has people.</summary>
    public formacionesMenu formacionesP1 = null!;

    public formacionesPlayerSelect formacionesBothPlayersMain = null!;

    // The three pages. The formation pages slide in over the sides.
    public CanvasGroup canvasSides = null!, canvasFormacionesP1 = null!, canvasFormacionesBoth = null!;

    public float cameraMoveSeconds = 0.3f, formacionAlphaDuration = 0.25f;

    /// <summary>The first "Back" only clears this.</summary>
    public bool comingFromPause;

    /// <summary>The formation page that is up, if any.</summary>
    private CanvasGroup? page;

    public bool choosingFormation => page != null;

    protected override void OnFirstFrame()
    {
        canvasFormacionesP1.Object.Active = canvasFormacionesBoth.Object.Active = false;
        EventManager.TriggerEvent(GameEvents.SideSelect);
    }

    // A scene change during a slide must not leave everybody without buttons.
    protected override void OnDestroyed() => OnComplete();

    /// <returns>1: both sides have a person; 0: one has; -1: neither.</returns>
    public static int CheckTeams() => (formacionesMenu.HaveHome() ? 1 : 0) + (formacionesMenu.HaveAway() ? 1 : 0) - 1;

    protected override void OnPress(int seat, MenuKey key)
    {
        if (key == MenuKey.Select && !choosingFormation)
            ConfirmSides();
        else if (key == MenuKey.Back && comingFromPause)
            comingFromPause = false;
        else if (key == MenuKey.Back && choosingFormation)
            BackToSides();
    }

    private void ConfirmSides()
    {
        EventManager.TriggerEvent(GameEvents.UIStart);
        playerSelectMan.AssignTeams();
        controllersMan.inGame = true;
        if (CheckTeams() < 0)
        {
            formacionesMenu.LoadMatch();
            return;
        }

        EventManager.TriggerEvent(GameEvents.Formations);
        EventManager.TriggerEvent(GameEvents.ToFormations);
        playerSelectMan.Enabled = false;
        bool areBothHuman = CheckTeams() == 1;
        page = areBothHuman ? canvasFormacionesBoth : canvasFormacionesP1;
        Slide(from: canvasSides, to: page, direction: -1);
        foreach (var board in areBothHuman ? [formacionesBothPlayersMain.p1, formacionesBothPlayersMain.p2] : new[] { formacionesP1 })
            board.Initialize();
    }

    private void BackToSides()
    {
        EventManager.TriggerEvent(GameEvents.SideSelect);
        controllersMan.inGame = false;
        Slide(from: page!, to: canvasSides, direction: 1);
        page = null;
        playerSelectMan.Enabled = true;
    }

    /// <summary>Devices and mouse are switched off until it ends.</summary>
    private void Slide(CanvasGroup from, CanvasGroup to, int direction)
    {
        controllersMan.DisableInput();
        var leaving = (RectTransform)from.Transform;
        var entering = (RectTransform)to.Transform;
        float width = leaving.Size.X;
        from.Interactable = false;
        to.Interactable = false;
        to.Alpha = 0;
        to.Object.Active = true;
        entering.AnchoredPosition = new Vector2(-direction * width, 0);
        Tweens.Fade(to, 1, formacionAlphaDuration).Ease(Ease.InCubic);
        Tweens.MoveX(leaving, direction * width, cameraMoveSeconds);
        Tweens.MoveX(entering, 0, cameraMoveSeconds).Then(() =>
        {
            from.Object.Active = false;
            to.Interactable = true;
            OnComplete();
        });
    }

    public void OnComplete() => controllersMan.EnableInput();
}
