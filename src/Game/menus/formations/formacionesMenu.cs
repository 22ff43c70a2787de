namespace Sevens.Menus;

/// <summary>
/// A side's formation screen before a match. Alone on the screen it starts the match itself; two of them leave that to
/// <see cref="formacionesPlayerSelect"/>.
/// </summary>
public sealed class formacionesMenu : PolledScreen
{
    public enum menuSection { formacion, pressStart }

    /// <summary>There is one screen for each side.</summary>
    public bool haveTwoPlayers;

    /// <summary>With two screens: 0 home, 1 away.</summary>
    public int side;

    /// <summary>The match is for one person: every device steers, and whoever starts it plays it.</summary>
    public bool isForOnePerson;

    public List<buttonMenu> formacionesButtons = [];
    public buttonMenu PressToContinue = null!;
    public formacionesMenuIngameCountries header = null!;
    public FormationBoard playersContainer = null!;

    /// <summary>What the coach thinks of the formation, if there is room for it.</summary>
    public Label? advice;

    /// <summary>Seats that steer this screen.</summary>
    private List<int> player = [];

    public menuSection actualMenuSection { get; private set; }
    public int formacionSelected { get; private set; }

    private bool IsAway => haveTwoPlayers ? side != 0 : !HaveHome();
    private matchData.Team Team => IsAway ? matchData.Instance.awayTeam : matchData.Instance.homeTeam;

    public static bool HaveHome() => FindHome().Count > 0;

    public static bool HaveAway() => FindAway().Count > 0;

    public static List<int> FindHome() => SeatsOf(matchData.playerTeam.home);

    public static List<int> FindAway() => SeatsOf(matchData.playerTeam.away);

    private static List<int> SeatsOf(matchData.playerTeam team) =>
        [.. Enumerable.Range(0, controllersManager.Seats).Where(seat => matchData.Instance.playersTeam[seat] == team)];

    public static void LoadMatch() => transitionVideoManager.GoTo(SoccerIngame.Name);

    /// <summary>Opens on the side's current formation. Alone on the screen it counts as confirmed, so one press starts the match.</summary>
    public void Initialize()
    {
        player = IsAway ? FindAway() : FindHome();
        header.Show(Team.country!);
        playersContainer.Dress(Team);
        formacionSelected = Team.formation;
        upgradeFormacion(atOnce: true);
        Enter(haveTwoPlayers ? menuSection.formacion : menuSection.pressStart);
    }

    /// <summary>Whoever plays alone may use any device: he has perhaps just put down the one that has his side.</summary>
    private bool Steers(int seat) => isForOnePerson || player.Contains(seat) || !haveTwoPlayers && player.Count == 1;

    protected override void OnPress(int seat, MenuKey key)
    {
        if (!Steers(seat))
            return;
        if (key == (haveTwoPlayers ? MenuKey.Left : MenuKey.Up))
            previousFormacion();
        else if (key == (haveTwoPlayers ? MenuKey.Right : MenuKey.Down))
            nextFormacion();
        else if (key == MenuKey.Select && actualMenuSection == menuSection.formacion)
            Confirm();
        else if (key == MenuKey.Select && !haveTwoPlayers)
            StartMatch();
        else if (key == MenuKey.Back && actualMenuSection == menuSection.pressStart)
            TakeBack();
        else if (key == MenuKey.Back && isForOnePerson)
            Leave();
    }

    public void nextFormacion() => Show((formacionSelected + 1) % Formations.Count, GameEvents.UINext);

    public void previousFormacion() => Show((formacionSelected + Formations.Count - 1) % Formations.Count, GameEvents.UIPrevious);

    private void Show(int formation, string sound)
    {
        formacionSelected = formation;
        upgradeFormacion(atOnce: false);
        Enter(menuSection.formacion);
        Raise(sound);
    }

    private void upgradeFormacion(bool atOnce)
    {
        playersContainer.Show(formacionSelected, atOnce);
        advice?.Key = $"formations/{formacionSelected}";
    }

    private void Enter(menuSection section)
    {
        actualMenuSection = section;
        formacionesButtons.ForEach(button => button.active());
        formacionesButtons[formacionSelected].select();
        if (section == menuSection.pressStart)
            PressToContinue.highlight();
        else
            PressToContinue.active();
    }

    private void Confirm()
    {
        Team.formation = formacionSelected;
        Enter(menuSection.pressStart);
        Raise(GameEvents.UISelect);
    }

    private void TakeBack()
    {
        Enter(menuSection.formacion);
        Raise(GameEvents.UICancel);
    }

    private void StartMatch()
    {
        if (isForOnePerson)
            controllersManager.SeatAlone();
        Raise(GameEvents.UIStart);
        LoadMatch();
        EventManager.TriggerEvent(GameEvents.Letsgo);
        EventManager.TriggerEvent(GameEvents.SelectedFormation);
    }

    private static void Leave()
    {
        var settings = matchData.Instance;
        if (settings.gameMode == matchData.GameMode.intCup)
        {
            settings.CommingFromFormationsWorldCup = true;
            StandAloneMenu.GoTo(NationsCupScenes.Board);
        }
        else if (settings.gameMode is matchData.GameMode.wRanking or matchData.GameMode.Online)
        {
            StandAloneMenu.GoToMainMenu();
        }
    }

    private void Raise(string sound) => EventManager.TriggerEvent(sound, intData: formacionSelected);

    // ---- mouse

    /// <summary>Shows a formation and confirms it.</summary>
    public void ClickFormation(int formation)
    {
        if (!Steers(controllersManager.KeyboardSeat))
            return;
        Show(formation, GameEvents.UINext);
        Confirm();
    }

    public void ClickContinue()
    {
        if (!Steers(controllersManager.KeyboardSeat))
            return;
        if (actualMenuSection == menuSection.formacion)
            Confirm();
        if (!haveTwoPlayers)
            StartMatch();
    }
}
