namespace Sevens.Tutorial;

/// <summary>Shows how far the learner is: the lesson number over the coach, and one dot per lesson below the instruction sign.</summary>
public sealed class LessonBoard : Component
{
    // Sizes of the dots in canvas units.
    private const float PassedSize = 66, CurrentSize = 56, ComingSize = 34;

    public Label heading = null!;

    /// <summary>The sign with its dots and the pause hint.</summary>
    public SceneObject sign = null!;

    public CanvasGroup signGroup = null!;
    public Label signText = null!;
    public Label pauseHint = null!;

    /// <summary>Shown with the instruction.</summary>
    public SceneObject[] whileTrying = [];

    /// <summary>Shown with the praise.</summary>
    public SceneObject check = null!;

    /// <summary>What to do better, for who has failed.</summary>
    public Label advice = null!;

    public Image[] dots = [];

    /// <param name="lesson">Counts from 1; after the last lesson the heading names the school.</param>
    public void ShowHeading(int lesson, int lessonCount)
    {
        if (lesson <= lessonCount)
            heading.Say("school/lesson", lesson.ToString());
        else
            heading.Say("menu/school");
    }

    public void HideSign() => sign.Active = false;

    /// <param name="passed">Number of lessons that are passed.</param>
    public void ShowSign(int passed, bool isPraise)
    {
        sign.Active = true;
        check.Active = isPraise;
        foreach (var thing in whileTrying)
            thing.Active = !isPraise;
        signText.Color = isPraise ? Color.White : Style.Color("ink");
        signText.Effect = isPraise ? Style.TextEffect("on match") : null;
        for (int i = 0; i < dots.Length; i++)
        {
            var (picture, color, size) = i < passed ? ("ball", "white", PassedSize) : i == passed ? ("disc", "sun", CurrentSize) : ("disc", "stone", ComingSize);
            dots[i].Sprite = Resources.Need<Sprite>("UI/" + picture);
            dots[i].Color = Style.Color(color);
            ((RectTransform)dots[i].Transform).Size = new Vector2(size);
        }
    }

    /// <param name="key">Text key; null for none.</param>
    public void Advise(string? key)
    {
        advice.Object.Parent!.Active = key != null;
        if (key != null)
            advice.Key = key;
    }

    protected override void OnLateFrame()
    {
        pauseHint.Enabled = Time.Scale > 0; // in the pause it would shine through behind the pause's own hints
        signGroup.Alpha = TutorialManager.instance.screen.Active ? 0 : 1; // a lesson begins while the coach is still in the picture
    }
}
