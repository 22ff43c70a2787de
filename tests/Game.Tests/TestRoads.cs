namespace Sevens.Tests;

/// <summary>For tests that go from the menus into a match and back.</summary>
public static class TestRoads
{
    /// <summary>Waits until a scene with this component is open and takes input.</summary>
    public static T WaitFor<T>(this TestMenu menu) where T : class
    {
        menu.Until(static () => Scenes.Find<T>() != null && !transitionVideoManager.Instance.playing);
        menu.Seconds(0.6f); // some screens ignore their first half second
        return Scenes.Find<T>()!;
    }

    public static void WaitForMatch(this TestMenu menu) => menu.WaitFor<SimpleGameManager>();

    /// <summary>Blows the final whistle at this score, and waits until the match scene has gone.</summary>
    public static void EndMatch(this TestMenu menu, int home, int away, (int Home, int Away) penalties = default)
    {
        var game = SimpleGameManager.Instance;
        (game.GetPenaltiesMgr().homeScore, game.GetPenaltiesMgr().awayScore) = penalties;
        game.score = [away, home];
        game.SetState<GameManagerState_End>(FSMData.End(delay: 0, skipsResult: true));
        menu.Until(() => !game.Exists());
    }
}
