namespace Sevens.Match;

/// <summary>The big words that jump over the picture: "Kick-off!", "Gooooal!". Each goes away by itself.</summary>
internal static class Overlays
{
    public static void AddTo(SceneObject managers)
    {
        var canvas = Canvas.Make("VideoPlayer", order: 6, managers).Object;
        canvas.Add<VideoPlayerInstance>(player =>
        {
            player.kickOff = Word(canvas, "kick-off", 1.2f);
            player.goalVid = Word(canvas, "goal", 2);
            player.endFirstTime = Word(canvas, "half-time", 3);
            player.startSecondTime = Word(canvas, "second half", 2.5f);
            player.cornerKick = Word(canvas, "corner", 1.2f);
            player.goalKick = Word(canvas, "goal kick", 1.2f);
            player.TimesUp = Word(canvas, "full time", 2.5f);
            player.Penalty = Word(canvas, "penalty", 1.5f);
            player.Foul = Word(canvas, "foul", 1, trigger: "foul");
        });
    }

    private static Animator Word(SceneObject canvas, string text, float seconds, string trigger = "start")
    {
        var word = new SceneObject(text, canvas);
        ((RectTransform)word.Transform).Pin(0.5f, 0.5f, 0, 120, 1800, 300);
        word.Add<CanvasGroup>(group => group.Alpha = 0);
        word.Add<Label>(label =>
        {
            (label.Key, label.Font, label.Size) = ("match/" + text, Resources.Need<Font>("Fonts/shout"), Style.TextSize("shout"));
            (label.Color, label.Effect, label.Shrinks) = (Color.White, Style.TextEffect("shout"), true);
        });

        float gone = seconds - 0.2f;
        var jump = new PropertyClip(text, seconds).Scale("", (0, 0.3f), (0.15f, 1.15f), (0.25f, 1), (gone, 1), (seconds, 1.4f)).Fade("", (0, 0), (0.1f, 1), (gone, 1), (seconds, 0));
        return word.Add<Animator>(animator => animator.Controller = new AnimatorController
        {
            Name = text,
            Triggers = [trigger],
            States = [new AnimatorState { Name = "rest" }, new AnimatorState { Name = "jump", Properties = jump, End = "rest", Fade = 0 }],
            Any = [new AnimatorTransition { If = trigger, To = "jump" }],
        });
    }
}
