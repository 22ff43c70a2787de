/*
 * Turns match events into effects, crowd reactions and spoken lines. Subscribe pairs event names
 * with handlers and passes each pair to the operation given by its caller, so one table can serve
 * for adding and for removing. Handlers read what they need from EventData, then use PlayFx for a
 * sound or SayAny for a random numbered line; delayed ones run as routines or through CallLater.
 * Some leave state behind: goalTeam and AreGoaled tell the crowd code about a goal, lastJump thins
 * out jump sounds, and sayingPowerUp keeps power-up announcements apart.
 */
namespace Sevens.Presentation;

// The sounds and commentary for each match event.
public partial class GameSoundManager
{
    /// <summary>Squared ball speeds above which the commentator praises a parry or a catch.</summary>
    private const float FastSave = 850;

    private const float FastCatch = 700;

    /// <summary>Seconds within which several jumps sound as one.</summary>
    private const float JumpTogether = 0.1f;

    /// <summary>
    /// Time.Now at the last jump that was let through. Jumps that are dropped do not move it.
    /// </summary>
    private float lastJump;

    private void Subscribe(Action<string, Action<EventData>, string> change)
    {
        // play
        change(GameEvents.Goal, OnGoal, "");
        change(GameEvents.PenaltyGoal, OnPenaltyGoal, "");
        change(GameEvents.NearGoal, OnNearGoal, "");
        change(GameEvents.GoalPost, OnGoalPost, "");
        change(GameEvents.Pass, OnPass, "");
        change(GameEvents.Shoot, OnShoot, "");
        change(GameEvents.Clear, OnClear, "");
        // Shares OnClear, so this kick sounds at a fixed middle strength, whatever the event's
        // floatData, and gets no commentary.
        change(GameEvents.OnlyShoot, OnClear, "");
        change(GameEvents.Lobbing, OnLobbing, "");
        change(GameEvents.Center, OnCenter, "");
        change(GameEvents.Header, OnPlayerHeader, "");
        change(GameEvents.Jump, OnPlayerJump, "");
        change(GameEvents.JumpTry, OnPlayerJumpTry, "");
        change(GameEvents.BallBounce, OnBallBounce, "");
        change(GameEvents.StartReplay, OnStartReplay, "");

        // whistles
        change(GameEvents.KickOff, OnKickOff, "");
        change(GameEvents.GoalKick, OnGoalKick, "");
        change(GameEvents.Corner, OnCorner, "");
        change(GameEvents.Lateral, OnLateral, "");
        change(GameEvents.FirstTimeEnd, OnFirstTimeEnd, "");
        change(GameEvents.TimeEnd, OnTimeEnd, "");
        change(GameEvents.PenaltyKick, OnPenaltyKick, "");

        // goalkeepers and duels
        change(GameEvents.GoalkeeperClear, OnGoalKeeperClear, "");
        change(GameEvents.Catch, OnCatch, "");
        change(GameEvents.GoalkeeperPass, OnGoalkeeperPass, "");
        change(GameEvents.Tackle, OnTackle, "");
        change(GameEvents.Foul, OnFoul, "");
        change(GameEvents.Penalty, OnPenalty, "");
        change(GameEvents.PushTry, OnPushTry, "");
        change(GameEvents.PushHit, OnPushHit, "");

        // commentary
        change(GameEvents.HatTrick, OnHatTrick, "");
        change(GameEvents.OnlyOneTeamIsPlaying, OnOnlyOnePlayerIsPlaying, "");
        change(GameEvents.GoalkeeperImpossible, OnGoalkeeperImpossible, "");
        change(GameEvents.MatchIncredible, OnMatchIncredible, "");
        change(GameEvents.HurryUpVoice, OnHurryUpVoice, "");
        change(GameEvents.MustWin, OnMustWin, "");
        change(GameEvents.AlonePlayer, OnAlonePlayer, "");
        change(GameEvents.PowerUpSpeed, OnPowerUpSpeed, "");
        change(GameEvents.PowerUpTackle, OnPowerUpTackle, "");
        change(GameEvents.PowerUpSuperShoot, OnPowerUpSuperShoot, "");
        // Shares the handler of the super shot, so both power-ups are announced with the same
        // line.
        change(GameEvents.PowerUpPowerBar, OnPowerUpSuperShoot, "");
        change(GameEvents.PowerUpDoubleGoal, OnPowerUpDoubleGoal, "");
        change(GameEvents.WeatherSunny, OnWeatherSunny, "");
        change(GameEvents.WeatherAfternoon, OnWeatherAfternoon, "");
        change(GameEvents.WeatherRain, OnWeatherRain, "");
        change(GameEvents.WeatherSnow, OnWeatherSnow, "");
        change(GameEvents.WeatherNight, OnWeatherNight, "");

        // results, pause and tutorial
        change(GameEvents.EndMatch, OnEndMatch, "");
        change(GameEvents.ShowResults, OnShowResults, "");
        change(GameEvents.VoiceResults, OnVoiceResults, "");
        change(GameEvents.CoinsWin, OnCoinsWin, "");
        // Both menu events lead to the handler that stops the music and sets inMenu. OnBackToGame
        // clears that flag again.
        change(GameEvents.OnMenu, OnPauseMenu, "");
        change(GameEvents.OnPauseMenu, OnPauseMenu, "");
        change(GameEvents.BackToGame, OnBackToGame, "");
        change(GameEvents.TutorialMove, OnTutorialMove, "");
        change(GameEvents.TutorialRun, OnTutorialRun, "");
        change(GameEvents.TutorialPass, OnTutorialPass, "");
        change(GameEvents.TutorialSlideTackle, OnTutorialSlideTackle, "");
        change(GameEvents.TutorialJump, OnTutorialJump, "");
        change(GameEvents.TutorialSpin, OnTutorialSpin, "");
        change(GameEvents.TutorialShoot, OnTutorialShoot, "");
    }

    /// <summary>Plays a random commentary line from <c>code</c> + 1 to <c>code</c> + <c>lines</c>.</summary>
    private void SayAny(string code, int lines, bool ignoreEndMatch = false) =>
        PlayVoiceFx(AnyOf(code, lines), ignoreEndMatch: ignoreEndMatch);

    /// <summary>
    /// Waits in real time and picks the line only afterwards. A new line cuts off the previous one,
    /// so the delay leaves time for speech that is already running.
    /// </summary>
    private IEnumerator<Wait> SayLater(float realSeconds, string code, int lines, bool ignoreEndMatch = false)
    {
        yield return Wait.RealSeconds(realSeconds);
        SayAny(code, lines, ignoreEndMatch);
    }

    /// <summary>
    /// The upper bound of Int is exclusive, hence count + 1: AnyOf("playerJump", 2) gives
    /// playerJump1 or playerJump2. Clips must therefore be numbered from 1 without gaps.
    /// </summary>
    private static string AnyOf(string code, int count) => code + Chance.Show.Int(1, count + 1);

    /// <summary>
    /// OneIn(4) draws from 0 to 3 and is true for 0 alone, so about a quarter of the calls pass.
    /// </summary>
    private static bool OneIn(int times) => Chance.Show.Int(0, times) == 0;

    // ---- goals

    private void OnGoal(EventData data)
    {
        // Kept for AnswerGoal, which runs later and needs it in the second half to decide whether
        // the crowd murmurs.
        goalTeam = data.intData;
        StartRoutine(PlayFxWithFade("goal", 2));
        PlayFx("whistle");
        SayAny("voiceGoal", 12);
        goalCounter = 0;
        // Stays set until the current crowd loop has run out. ChangeCrowd then calls AnswerGoal,
        // which clears it, so two goals within one loop get a single answer, based on the later
        // one.
        AreGoaled = true;
    }

    /// <summary>
    /// Only speaks. It leaves goalTeam and AreGoaled alone, so a goal reported by this event brings
    /// no later crowd answer.
    /// </summary>
    private void OnPenaltyGoal(EventData data) => SayAny("voiceGoal", 12, ignoreEndMatch: true);

    private void OnNearGoal(EventData data)
    {
        PlayFx("nearGoal");
        SayAny("voiceNearGoal", 2);
    }

    private void OnGoalPost(EventData data)
    {
        PlayFx("goalPost");
        CallLater(1, DelayedPostSavedThem);
    }

    private void DelayedPostSavedThem()
    {
        // Tested when the delay is over, not when the ball hits the post: if play has stopped by
        // then, the remark is dropped.
        if (Match.CurrentState is GameManagerState_PlayOn)
            SayAny("postSavedThem", 2);
    }

    private void OnStartReplay(EventData data) => SayAny("voiceReplay", 3);

    // ---- kicks

    private void OnPass(EventData data) => PlayByStrength(data.floatData, "pase suave", "pase medio", "pase fuerte");

    /// <summary>
    /// floatData is the strength of the shot and picks the kick sound. The spoken line is left out
    /// in the tutorial, which has its own voice lines.
    /// </summary>
    private void OnShoot(EventData data)
    {
        playShoot(data.floatData);
        if (OneIn(4))
            PlayFx("shootOnomatopeya2");
        if (!Match.tutorial)
            SayAny("voiceShoot", 4, ignoreEndMatch: true);
    }

    private void OnClear(EventData data)
    {
        // The event must carry a gamePlayer. For iidd 0 the same kick sound comes a frame later
        // through delayShoot.
        if (data.gamePlayer!.iidd == 0)
            StartRoutine(delayShoot());
        else
            playShoot(0.5f);
    }

    private void OnLobbing(EventData data)
    {
        // Here iidd changes the sound as well as the moment: 0 gives the delayed kick of
        // delayShoot, other values the "center" effect at once.
        if (data.gamePlayer!.iidd == 0)
            StartRoutine(delayShoot());
        else
            PlayFx("center");
    }

    private void OnCenter(EventData data)
    {
        PlayFx("center");
        SayAny("voiceCenter", 4);
    }

    private IEnumerator<Wait> delayShoot()
    {
        yield return Wait.NextFrame;
        // 0.5 lies between 0.3 and 0.6, so this plays "shoot mid".
        playShoot(0.5f);
    }

    private void playShoot(float intensity) => PlayByStrength(intensity, "shoot low", "shoot mid", "shoot high");

    private void PlayByStrength(float strength, string low, string middle, string high)
    {
        if (strength < 0.3f)
            PlayFx(low);
        else if (strength is > 0.3f and < 0.6f)
            PlayFx(middle);
        else if (strength > 0.6f)
            PlayFx(high);
    }

    private void OnPlayerHeader(EventData data)
    {
        PlayFx(AnyOf("playerHeader", 2));
        SayAny("voiceHeader", 3);
    }

    // At a corner up to four men jump at once, and would be four times as loud.
    private void OnPlayerJump(EventData data)
    {
        if (Time.Now - lastJump < JumpTogether)
            return;
        // Set only for a jump that sounds, so the window does not stretch. Of jumps at 10.00,
        // 10.05 and 10.12 the second is dropped and the third is heard, being 0.12 after the
        // first.
        lastJump = Time.Now;
        PlayFx(AnyOf("playerJump", 2));
    }

    private void OnPlayerJumpTry(EventData data) => PlayFx("playerJumpTry");

    /// <param name="data">floatData: the ball's vertical speed. It is overwritten here, so later listeners see 0 to
    /// 18.</param>
    private void OnBallBounce(EventData data)
    {
        // Bounces slower than faintest get volume 0, and those at loudest or above get the full
        // 0.3. A vertical speed of -9 gives 9 / 18 * 0.3 = 0.15.
        const float faintest = 5.5f, loudest = 18, volume = 0.3f;
        float speed = Math.Min(MathF.Abs(data.floatData), loudest);
        data.floatData = speed < faintest ? 0 : speed;
        PlayFx("ballbounce", data.floatData / loudest * volume);
    }

    // ---- the referee

    private void OnKickOff(EventData data)
    {
        SayAny("voiceKickOff", 5);
        PlayFx("whistle3");
    }

    private void OnGoalKick(EventData data)
    {
        PlayFx("whistle");
        SayAny("voiceGoalKick", 4);
    }

    private void OnCorner(EventData data)
    {
        PlayFx("whistle");
        PlayFx(AnyOf("voiceCorner", 4));
    }

    private void OnLateral(EventData data) => SayAny("voiceThrowIn", 4);

    private void OnFirstTimeEnd(EventData data)
    {
        PlayFx("whistle");
        SayAny("voiceHalfTime", 4);
    }

    private void OnTimeEnd(EventData data) => PlayFx("whistle");

    private void OnPenaltyKick(EventData data) => StartRoutine(SayLater(0, "voicePenaltyKick", 4, ignoreEndMatch: true));

    // ---- goalkeepers and duels

    /// <param name="data">floatData: squared speed of the ball.</param>
    private void OnGoalKeeperClear(EventData data)
    {
        PlayFx("goalkeeperclear");
        if (data.floatData > FastSave)
            SayAny("voiceSuperBSave", 3);
    }

    /// <summary>
    /// Takes the squared speed, as OnGoalKeeperClear does, and has the lower limit. A ball at speed
    /// 27 gives 729: above FastCatch, so a catch is praised, but below FastSave, so a parry is not.
    /// </summary>
    private void OnCatch(EventData data)
    {
        PlayFx("catch");
        if (data.floatData > FastCatch)
            SayAny("voiceSuperBSave", 3);
    }

    private void OnGoalkeeperPass(EventData data) => PlayFx("goalkeeperPass");

    private void OnTackle(EventData data) => PlayFx("tackle");

    private void OnFoul(EventData data)
    {
        playOnomatopeya();
        PlayFx("personajeCae");
        // A foul gets a remark about one time in four, whereas OnPenalty requests one from the
        // same lines each time.
        if (OneIn(4))
            SayAny("voiceTackle", 3);
    }

    private void OnPenalty(EventData data)
    {
        PlayFx("whistle2");
        playOnomatopeya();
        StartRoutine(PlayFxWithFade("ambienteAbucheando", 3));
        SayAny("voiceTackle", 3);
    }

    private void OnPushTry(EventData data) => PlayFx("pushTry");

    private void OnPushHit(EventData data) => PlayFx(AnyOf("empuja", 3));

    // ---- commentary

    private void OnHatTrick(EventData data) => StartRoutine(SayLater(3, "hattrick", 2));

    private void OnOnlyOnePlayerIsPlaying(EventData data) => StartRoutine(SayLater(3, "onlyOne", 2));

    private void OnGoalkeeperImpossible(EventData data) => SayAny("goalkeeperImpossible", 2);

    private void OnMatchIncredible(EventData data) => SayAny("matchIncredible", 2);

    private void OnHurryUpVoice(EventData data) => SayAny("hurryUpVoice", 2);

    private void OnMustWin(EventData data) => SayAny("mustWin", 2);

    private void OnAlonePlayer(EventData data) => SayAny("alonePlayer", 2);

    private void OnWeatherSunny(EventData data) => SayAny("weatherSunny", 2);

    private void OnWeatherAfternoon(EventData data) => SayAny("weatherAfternoon", 2);

    private void OnWeatherRain(EventData data) => SayAny("weatherRain", 2);

    private void OnWeatherSnow(EventData data) => SayAny("weatherSnow", 2);

    private void OnWeatherNight(EventData data) => SayAny("weatherNight", 2);

    /// <summary>
    /// The power-up handlers pass a complete code, ending in 1, because delayPowerUpVoice plays it
    /// as it stands. intData is the side that has the power-up.
    /// </summary>
    private void OnPowerUpSpeed(EventData data) => StartRoutine(delayPowerUpVoice("powerUpSpeed1", data.intData));

    private void OnPowerUpTackle(EventData data) => StartRoutine(delayPowerUpVoice("powerUpTackle1", data.intData));

    private void OnPowerUpSuperShoot(EventData data) => StartRoutine(delayPowerUpVoice("powerUpPowerBar1", data.intData));

    private void OnPowerUpDoubleGoal(EventData data) => StartRoutine(delayPowerUpVoice("powerUpDoubleGoal1", data.intData));

    /// <summary>Announces a power-up: the country's name, then the kind. Announcements wait for each other.</summary>
    private IEnumerator<Wait> delayPowerUpVoice(string code, int side)
    {
        // The flag works as a lock. No yield stands between this test and setting it, so of
        // several waiting routines only one gets through, and the rest go on waiting frame by
        // frame.
        while (sayingPowerUp)
            yield return Wait.NextFrame;
        sayingPowerUp = true;
        PlayFx("powerup");
        yield return Wait.Seconds(0.7f);

        // ClubOf turns the side into a club, and club 0 is the home team.
        var team = Match.ClubOf(side) == 0 ? matchData.Instance.homeTeam : matchData.Instance.awayTeam;
        // Without a country, or with a missing or empty list of names, the announcement goes
        // straight to the kind of power-up.
        if (team.country is { audios: { Count: > 0 } names })
        {
            var name = names[Chance.Show.Int(0, names.Count)];
            PlayVoiceClip(name);
            // Lets the name finish, as the next line would cut it off.
            yield return Wait.RealSeconds(name.Length);
        }

        PlayVoiceFx(code);
        // If the clip is not found the wait is 0, and the lock is still released.
        yield return Wait.RealSeconds(pool.Find(code)?.audioClip.Length ?? 0);
        // A new early exit from this routine must clear the flag too, or later announcements would
        // wait forever.
        sayingPowerUp = false;
    }

    // ---- the end

    private void OnEndMatch(EventData data) => StartRoutine(SayLater(1, "voiceEndMatch", 4, ignoreEndMatch: true));

    /// <summary>
    /// Speaks by way of a second event: after 4 real seconds voiceResults triggers VoiceResults,
    /// which comes back to OnVoiceResults and reaches its other listeners too.
    /// </summary>
    private void OnShowResults(EventData data) => StartRoutine(voiceResults());

    private static IEnumerator<Wait> voiceResults()
    {
        yield return Wait.RealSeconds(4);
        EventManager.TriggerEvent(GameEvents.VoiceResults);
    }

    private void OnVoiceResults(EventData data)
    {
        SayGoalsOf(club: 0);
        // The second score waits so that the two numbers do not start together.
        CallLater(1, () => SayGoalsOf(club: 1));
    }

    /// <summary>
    /// The score array runs opposite to the club numbers: score[1] holds the goals of club 0, the
    /// home team. At 3 to 1 for the home team, "voice3" is played first and "voice1" after it.
    /// </summary>
    private void SayGoalsOf(int club) => PlayFx("voice" + Match.score[1 - club]);

    private void OnCoinsWin(EventData data) => PlayFx("coins");

    // ---- the tutorial

    private void OnTutorialMove(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialMove", 2)));

    private void OnTutorialRun(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialRun", 2)));

    private void OnTutorialPass(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialPass", 2)));

    private void OnTutorialSlideTackle(EventData data) => StartRoutine(tutorialVoice("tutorialSlideTackle"));

    private void OnTutorialJump(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialJump", 2)));

    private void OnTutorialSpin(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialSpin", 2)));

    private void OnTutorialShoot(EventData data) => StartRoutine(tutorialVoice(AnyOf("tutorialShoot", 2)));

    /// <summary>
    /// Unlike in SayLater, the line is already chosen when the routine starts; only the playing
    /// waits for one real second.
    /// </summary>
    private IEnumerator<Wait> tutorialVoice(string code)
    {
        yield return Wait.RealSeconds(1);
        PlayFx(code);
    }
}
