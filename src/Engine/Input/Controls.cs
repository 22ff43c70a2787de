namespace Sevens.Engine;

/// <summary>The people at the machine and the devices they hold.</summary>
public static class Controls
{
    private static ControlsState State => Game.Current.Controls;

    public static IReadOnlyList<InputPlayer> Players => State.Players;
    public static IReadOnlyList<Joystick> Joysticks => State.Joysticks;

    public static event Action<Joystick>? Connected { add => State.Connected += value; remove => State.Connected -= value; }
    public static event Action<Joystick>? Disconnecting { add => State.Disconnecting += value; remove => State.Disconnecting -= value; }
    public static event Action<Joystick>? Disconnected { add => State.Disconnected += value; remove => State.Disconnected -= value; }

    public static InputPlayer Player(int id) => State.Players[id];
}

/// <summary>What the platform tells of devices.</summary>
public sealed class InputDevices;

internal sealed class ControlsState
{
    public InputDevices Devices { get; } = new();
    public List<InputPlayer> Players { get; } = [];
    public List<Joystick> Joysticks { get; } = [];

#pragma warning disable CS0067
    public event Action<Joystick>? Connected, Disconnecting, Disconnected;
#pragma warning restore CS0067

    public void BeginFrame() { }

    public void BeginStep() { }

    public void EndSteps() { }
}
