namespace Sevens.Menus;

/// <summary>
/// The board on which a side chooses how it will stand. The men on the pitch stay where they are: the next match begins with it.
/// </summary>
public class formacionesMenuIngame : Component
{
    public controllersManager controllersMan = null!;
    public pauseGame MenuPause = null!;
    public List<buttonMenu> formacionesButtons = [];

    /// <summary>One for each formation; that of the chosen one is seen.</summary>
    public List<SceneObject> formationsContainer = [];

    /// <summary>There is a board for each side.</summary>
    public bool haveTwoPlayers;

    /// <summary>With two boards: 0 home, 1 away.</summary>
    public int side;

    public formacionesMenuIngameCountries header = null!;

    /// <summary>The other team's. With two boards each shows its own.</summary>
    public formacionesMenuIngameCountries? otherHeader;

    /// <summary>Seats that may change it.</summary>
    private List<int> player = [];

    [NotCopied]
    public int formacionSelected { get; private set; }

    private bool IsAway => haveTwoPlayers ? side != 0 : !formacionesMenu.HaveHome();

    // The match's clubs: in a received challenge the player's own team plays away.
    private matchData.Team Team => IsAway ? SimpleGameManager.Instance.team2 : SimpleGameManager.Instance.team1;

    private matchData.Team OtherTeam => IsAway ? SimpleGameManager.Instance.team1 : SimpleGameManager.Instance.team2;

    protected override void OnEnabled()
    {
        player = IsAway ? formacionesMenu.FindAway() : formacionesMenu.FindHome();
        if (player.Count == 0)
            player = [0, 1, 2, 3]; // everybody stands in the centre, and somebody must be able to close it
        header.Show(Team.country!);
        otherHeader?.Show(OtherTeam.country!);
        var keeper = KitChoice.KeeperColorOf(Team);
        var others = KitChoice.ColorOf(Team, OtherTeam);
        foreach (var shirts in formationsContainer)
            Dress(shirts.Transform, keeper, others);
        formacionSelected = Team.formation;
        upgradeFormacion();
    }

    /// <summary>The first is the goalkeeper's.</summary>
    private static void Dress(Transform shirts, Color keeper, Color others)
    {
        for (int i = 0; i < shirts.ChildCount; i++)
            shirts.ChildAt(i).Object.Get<Image>()!.Color = i == 0 ? keeper : others;
    }

    public void nextFormacion() => Step(1, GameEvents.UINext);

    public void previousFormacion() => Step(-1, GameEvents.UIPrevious);

    private void Step(int by, string sound)
    {
        formacionSelected = (formacionSelected + by + formacionesButtons.Count) % formacionesButtons.Count;
        upgradeFormacion();
        Tell(sound);
    }

    public void upgradeFormacion()
    {
        for (int i = 0; i < formationsContainer.Count; i++)
        {
            formationsContainer[i].Active = i == formacionSelected;
            formacionesButtons[i].active();
        }

        formacionesButtons[formacionSelected].select();
    }

    protected override void OnFrame()
    {
        if (!MenuInput.Reaches(Object))
            return;
        if (controllersManager.Anybody("Back"))
        {
            Leave(GameEvents.UICancel);
            return;
        }

        int count = controllersMan.connectedCount;
        foreach (int seat in player)
        {
            var person = Controls.Player(seat);
            if (seat >= count)
                continue;
            if (person.Pressed("UILeft"))
                previousFormacion();
            else if (person.Pressed("UIRight"))
                nextFormacion();
            else if (person.Pressed("Select"))
                Confirm();
            else
                continue;
            if (!Object.Shown)
                return;
        }
    }

    /// <summary>For whoever clicks.</summary>
    public void Choose(int formation)
    {
        formacionSelected = formation;
        Confirm();
    }

    private void Confirm()
    {
        Team.formation = formacionSelected;
        OwnTeam.SaveFormation();
        if (matchData.Instance.gameMode == matchData.GameMode.local)
            TeamPanel.KeepFormation(IsAway ? 1 : 0, formacionSelected);
        Leave(GameEvents.UIStart);
    }

    private void Leave(string sound)
    {
        Tell(sound);
        MenuPause.VolverAMenuPausa();
    }

    private void Tell(string what) => EventManager.TriggerEvent(what, intData: formacionSelected);
}
