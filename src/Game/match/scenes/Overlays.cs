/*
 * Creates one canvas of banners that rest at alpha 0 and play a single "jump" clip when their
 * trigger fires. AddTo builds most words through Call, and the goal word from its own layout; both
 * ways end in Animate, which attaches the Animator. It then adds score bars to two banners and
 * hands three banner objects to the HUD. The HUD must already be built, because its parts are
 * looked up here.
 */
namespace Sevens.Match;

/// <summary>Builds the animated banners such as "Kick-off!" and "Gooooal!". Each fades out by itself.</summary>
internal static class Overlays
{
    /// <summary>Seconds of a word's fade-out.</summary>
    private const float Leaves = 0.2f;

    public static void AddTo(SceneObject managers, HUDManager hud)
    {
        var canvas = Canvas.Make("VideoPlayer", order: 6, managers).Object;
        bool rivalPlaysOn = matchData.Instance.gameMode == matchData.GameMode.challenge;
        var player = canvas.Add<VideoPlayerInstance>(player =>
        {
            player.kickOff = Call(canvas, "kick-off", "whistle", 1.2f);
            player.goalVid = Animate(ScreenLayout.Build("match_goal", canvas).Object, 2);
            player.endFirstTime = Call(canvas, "half-time", "whistle", 5);
            player.startSecondTime = Call(canvas, "second half", "whistle", 2.5f);
            player.cornerKick = Call(canvas, "corner", "corner", 1.2f);
            player.goalKick = Call(canvas, "goal kick", "goal_kick", 1.2f);
            // In a challenge the closing banner reads "half-time" in place of "full time".
            player.TimesUp = Call(canvas, rivalPlaysOn ? "half-time" : "full time", "whistle", 2.5f);
            player.Penalty = Call(canvas, "penalty", "penalty", 1.5f);
            player.Foul = Call(canvas, "foul", "foul_card", 1, trigger: "foul");
        });
        AddScoreBar(player.goalVid, GameEvents.Goal);
        AddScoreBar(player.endFirstTime, GameEvents.FirstTimeEnd);
        canvas.Add<CanvasGroup>();
        hud.goal = player.goalVid.Object;
        hud.goalKick = player.goalKick.Object;
        hud.corner = player.cornerKick.Object;
        MatchHud.LetPointerThrough(canvas);

        // The bar refers to the HUD's own "home", "away" and "time" places, so the HUD layout must
        // keep those names.
        void AddScoreBar(Animator banner, string occasion) => banner.Object.Add<BannerScoreBar>(bar =>
        {
            bar.originals = [.. new[] { "home", "away", "time" }.Select(name => ScreenLayout.FindPlace(hud.Object, name).Object)];
            bar.occasion = occasion;
        });
    }

    private static Animator Call(SceneObject canvas, string text, string sign, float seconds, string trigger = "start")
    {
        var call = ScreenLayout.Build("match_call", canvas);
        call.Find<Label>("call").Key = "match/" + text;
        call.Find<Image>("sign").Sprite = Resources.Need<Sprite>("Icons/" + sign);
        return Animate(call.Object, seconds, trigger);
    }

    private static Animator Animate(SceneObject word, float seconds, string trigger = "start")
    {
        word.Add<CanvasGroup>(group => group.Alpha = 0);
        // The word holds its size until this moment: with 1.2 seconds it pops in by 0.25, rests
        // until 1.0, then grows to 1.4 while it fades. Keep seconds above 0.45, or this key would
        // no longer come after the one at 0.25.
        float gone = seconds - Leaves;
        var jump = new PropertyClip("jump", seconds)
            .Scale("band", (0, 0.3f), (0.15f, 1.15f), (0.25f, 1), (gone, 1), (seconds, 1.4f))
            .Fade("", (0, 0), (0.1f, 1), (gone, 1), (seconds, 0));
        // The Any transition starts the jump whatever the current state, and End returns it to
        // rest. The foul banner listens for "foul" instead of "start", so it must be fired by that
        // name.
        return word.Add<Animator>(animator => animator.Controller = new AnimatorController
        {
            Name = word.Name,
            Triggers = [trigger],
            States = [new AnimatorState { Name = "rest" }, new AnimatorState { Name = "jump", Properties = jump, End = "rest", Fade = 0 }],
            Any = [new AnimatorTransition { If = trigger, To = "jump" }],
        });
    }
}
