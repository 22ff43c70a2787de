namespace Sevens.DevTools;

/// <summary>Takes the people and the phases out of a match, for rigs that need its pitch, ball or managers.</summary>
public sealed class EmptyPitch : Component
{
    internal static SimpleGameManager Build(SceneBuilder scene)
    {
        var settings = matchData.Instance;
        settings.gameMode = matchData.GameMode.quickMatch; // which costs nothing
        settings.awayTeam.country ??= settings.homeTeam.country;
        var match = SoccerIngame.BuildMatch(scene);
        scene.Add<EmptyPitch>("Empty pitch");
        return match;
    }

    protected override void OnFirstFrame()
    {
        var match = SimpleGameManager.Instance;
        match.SetState<GameManagerState_Delay>(new FSMData()); // the phase that does not answer goals and lines
        Showcase.EmptyMatch.LeaveAlone(match, null);
    }
}
