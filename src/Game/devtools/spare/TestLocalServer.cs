namespace Sevens.DevTools;

/// <summary>A stand-in for a challenge server that knows one rival.</summary>
public sealed class TestLocalServer
{
    private static readonly GameSlot<TestLocalServer> instance = new(() => new TestLocalServer());

    public static TestLocalServer GetInstance() => instance.Value;

    /// <summary>A player's name and his country.</summary>
    public string GetChallenge() => "Dazora|Uruguay";

    public void SendChallenge(string country, int localResult, int awayResult) { }
}
