namespace Sevens.Match;

// The HUD's name plates and stamina bars: one for each person, and one for each computer side.
public sealed partial class SimpleGameManager
{
    /// <summary>Eight bars, four for each side.</summary>
    public RectTransform[] runningBar = [];

    public Color[] runningBarColorsByPlayer = [];
    public bool hideEneryBars;
    public Label[] UiNumbers = [];
    public Label[] UiNames = [];

    private readonly BarState[] barStates = new BarState[8];

    private enum BarState { Full, Normal, Empty }

    public void ActivateRunningBar()
    {
        for (int team = 0; team < 2; team++)
        {
            bool isComputer = IsTeamIA(team);
            for (int slot = 0; slot < 4; slot++)
                ShowBar(4 * team + slot, false);
            for (int slot = 0; slot < 4; slot++)
            {
                if (isComputer ? slot > 0 : gameInput[slot]?.team != team)
                    continue;
                int bar = GetHudId(isComputer ? -1 : slot, team);
                ShowBar(bar, !hideEneryBars);
                runningBar[bar].Object.Get<Image>()!.Color = runningBarColorsByPlayer[slot];
                UiNumbers[bar].Object.GetAbove<Image>()!.Color = isComputer ? PlateOf(team) : runningBarColorsByPlayer[slot];
            }
        }
    }

    /// <summary>The AI's name plate has the same colour as its club's plate on the scoreboard.</summary>
    private Color PlateOf(int side) => ClubOf(side) == 0 ? KitChoice.PlateOf(team1, team2) : KitChoice.PlateOf(team2, team1);

    private void ShowBar(int bar, bool show)
    {
        barStates[bar] = BarState.Full;
        Cover(bar, 2).Active = true;
        runningBar[bar].Parent!.Parent!.Object.Active = show;
    }

    /// <summary>An overlay of the stamina bar: 1 is shown while it is empty, 2 while it is full.</summary>
    private SceneObject Cover(int bar, int number) => runningBar[bar].Parent!.ChildAt(number).Object;

    /// <summary>Only humans get a plate and bar, except on a side without humans.</summary>
    private bool IsOnHud(int inputId, int team) => inputId >= 0 || IsTeamIA(team);

    /// <param name="fill">0 to 1.</param>
    public void UpdateRunningBar(int team, float fill, int inputId)
    {
        if (!IsOnHud(inputId, team))
            return;
        int bar = GetHudId(inputId, team);
        switch (barStates[bar])
        {
            case BarState.Full when fill < 1:
                Cover(bar, 2).Active = false;
                barStates[bar] = BarState.Normal;
                break;
            case BarState.Empty when fill > 0:
                Cover(bar, 1).Active = false;
                barStates[bar] = BarState.Normal;
                break;
            case BarState.Normal:
                runningBar[bar].LocalScale = new Vector3(fill, 1, 1);
                Cover(bar, 1).Active = fill == 0;
                Cover(bar, 2).Active = fill == 1;
                barStates[bar] = fill == 0 ? BarState.Empty : fill == 1 ? BarState.Full : BarState.Normal;
                break;
        }
    }

    /// <summary>A slot's index into the bars and name plates. The humans of a side take consecutive rows.</summary>
    public int GetHudId(int inputId, int team)
    {
        int place = 4 * team;
        for (int slot = 0; slot < inputId; slot++)
        {
            if (gameInput[slot]?.team == team)
                place++;
        }

        return place;
    }

    /// <summary>Shows the footballer's shirt number and name on his controller's plate.</summary>
    public void ApplyPlayerToUI(GamePlayer player)
    {
        int id = player.PlayerInput.GetId();
        if (!IsOnHud(id, player.team))
            return;
        int plate = GetHudId(id, player.team);
        UiNumbers[plate].Text = player.shirtnumber.ToString();
        UiNames[plate].Text = player.playerName == "" ? "Nombre Missing" : player.playerName;
        ShowPlate(plate, true);
    }

    /// <summary>Empties the name plates, then names the footballer whom each person drives.</summary>
    public void NameDrivenPlayers()
    {
        ResetUINames();
        foreach (var input in gameInput)
        {
            if (input?.currentPlayer is { } man)
                ApplyPlayerToUI(man);
        }
    }

    /// <summary>Empties the name plates. Each stays hidden until it has a name again.</summary>
    public void ResetUINames()
    {
        for (int plate = 0; plate < UiNames.Length; plate++)
        {
            UiNumbers[plate].Text = UiNames[plate].Text = "";
            ShowPlate(plate, false);
        }
    }

    private void ShowPlate(int plate, bool show) => hudManager.people[plate].Object.Get<CanvasGroup>()!.Alpha = show ? 1 : 0;
}
