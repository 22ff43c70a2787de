namespace Sevens.Competitions;

/// <summary>When its screen is ready: makes up a received challenge if there is none, and answers a made-up sent one if all sent slots are full.</summary>
public sealed class CheckToCreateFakeMatch : Component, IUIStart
{
    public void OnMenuReady() => ConexionManager.instance?.TryToUpdateFakeMatches();
}
