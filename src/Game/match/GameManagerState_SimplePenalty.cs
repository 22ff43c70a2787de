namespace Sevens.Match;

/// <summary>A penalty during play: kicker, goalkeeper and everybody else take their places.</summary>
public class GameManagerState_SimplePenalty : GameManagerState_FreeKick
{
    public Camera? penalCam;

    protected override void NextGameState() => game.SetState<GameManagerState_SimplePenaltiesOn>(new FSMData { gamePlayerData = player });

    protected override void OnReady() => base.OnReady();

    protected override void NextPlayerState() => player.SetState<GamePlayerState_PenaltyKick>(new FSMData { intData = 0 });
}
