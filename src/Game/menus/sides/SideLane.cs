using static Sevens.Match.matchData;

namespace Sevens.Menus;

/// <summary>One seat's lane on a side selection: its plate stands left for home, right for away, in the middle for no side.</summary>
public sealed class SideLane : Component
{
    private const float LaneStep = 152, moveDuration = 0.25f;
    private const float leftPosition = -610, centeredPosition = 0, rightPosition = 610;

    public int seat;

    private Tween? move;

    public playerTeam Side { get; private set; }

    private RectTransform Plate => ScreenLayout.FindPlace(Object, "plate");

    /// <summary>Makes four lanes of the one in "content/Screens/side_lanes.json".</summary>
    /// <param name="click">Gets a click on a lane's arrows; only the keyboard's lane takes any.</param>
    public static SideLane[] AddAll(ScreenLayout screen, Action<MenuKey> click) =>
        [.. screen.Repeat("lane", controllersManager.Seats, seat => new Vector2(0, -seat * LaneStep)).Select((lane, seat) => Build(lane, seat, click))];

    private static SideLane Build(SceneObject lane, int seat, Action<MenuKey> click)
    {
        ScreenLayout.Find<Image>(lane, "plate").Color = MatchHud.PeopleColors[seat]; // as his marker on the pitch
        ScreenLayout.Find<Label>(lane, "seat").Text = $"P{seat + 1}";
        foreach (var key in new[] { MenuKey.Left, MenuKey.Right })
        {
            var arrow = ScreenLayout.Find<Button>(lane, key.ToString());
            arrow.Object.Add<NoNavigableButton>();
            arrow.Clicked.Add(() =>
            {
                if (seat == controllersManager.KeyboardSeat)
                    click(key);
            });
        }

        return lane.Add<SideLane>(made => made.seat = seat);
    }

    /// <summary>Shows the seat's device, or the invitation to plug one in.</summary>
    public void ShowDevice()
    {
        var type = controllersManager.TypeAt(seat);
        Plate.Object.Active = type != controllerType.none;
        Object.Child("absent")!.Active = type == controllerType.none;
        ScreenLayout.Find<Image>(Object, "device").Sprite = Resources.Need<Sprite>(type == controllerType.keyboard ? "Icons/keyboard" : "Icons/controller");
    }

    /// <summary>One step: from a side to the middle, from the middle to a side.</summary>
    /// <returns>False if the plate is at that end already.</returns>
    public bool Step(MenuKey key)
    {
        var wanted = key == MenuKey.Left ? playerTeam.home : playerTeam.away;
        if (Side == wanted)
            return false;
        MoveTo(Side == playerTeam.none ? wanted : playerTeam.none);
        return true;
    }

    public void MoveTo(playerTeam side, bool atOnce = false)
    {
        Side = side;
        float x = side switch { playerTeam.home => leftPosition, playerTeam.away => rightPosition, _ => centeredPosition };
        move?.Stop();
        if (atOnce)
            Plate.AnchoredPosition = Plate.AnchoredPosition with { X = x };
        else
            move = Tweens.MoveX(Plate, x, moveDuration);
        Plate.Object.Child("check")!.Active = side != playerTeam.none;
        Plate.Object.Child("Left")!.Active = side != playerTeam.home;
        Plate.Object.Child("Right")!.Active = side != playerTeam.away;
    }
}
