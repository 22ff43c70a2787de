namespace Sevens.Match;

/// <summary>
/// Builds the brief notices (scorer, hit, shot, danger). They have their own canvas because the HUD fades out at a
/// goal.
/// </summary>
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
            effects.scorer.IsPlain = true;
            effects.scorersMoment = screen.Find<Label>("moment");
            effects.hitHomeSprite = screen.Find<Image>("home hit");
            effects.hitAwaySprite = screen.Find<Image>("away hit");
            effects.shootHomeSprite = screen.Find<Image>("home shot");
            effects.shootAwaySprite = screen.Find<Image>("away shot");
        });
        MatchHud.LetPointerThrough(canvas);
    }
}
