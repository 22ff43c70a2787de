namespace Sevens.Presentation;

/// <summary>Remembers the last seconds of play and shows them again after a goal.</summary>
public class replayManager : Component
{
    private static readonly GameSlot<replayManager?> instance = new();

    /// <summary>Seconds between two moments that it remembers, and how many it keeps.</summary>
    public float recordInterval = 1;

    public int MaxRecords = 19;

    /// <summary>None until it can play something.</summary>
    public static replayManager? Instance { get => instance.Value; protected set => instance.Value = value; }

    public void StopRecord() { }

    /// <param name="AfterReplay">Runs when it is over.</param>
    public void StartReplay(Action? AfterReplay, bool transitionInEnd) { }
}
