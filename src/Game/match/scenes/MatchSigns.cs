namespace Sevens.Match;

/// <summary>Signs that tell what has just happened, on a canvas of their own: the HUD goes away when a goal falls.</summary>
internal static class MatchSigns
{
    public static void AddTo(SceneObject managers)
    {
        var canvas = Canvas.Make("Signs", order: 3, managers).Object;
        var screen = ScreenLayout.Build("match_signs", canvas);
        canvas.Add<UIEffects>(effects =>
        {
            effects.DangerUI = screen.Find<Image>("danger");
            effects.DangerUI.Color = effects.DangerUI.Color.Faded(0);
            effects.GoalText = ScreenLayout.FindPlace(canvas, "scorer");
            effects.scorer = screen.Find<Label>("name");
            effects.scorersMoment = screen.Find<Label>("moment");
            (effects.hitHomeSprite, effects.hitAwaySprite) = (screen.Find<Image>("home hit"), screen.Find<Image>("away hit"));
            (effects.shootHomeSprite, effects.shootAwaySprite) = (screen.Find<Image>("home shot"), screen.Find<Image>("away shot"));
        });
        MatchHud.LetPointerThrough(canvas);
    }
}
