namespace Sevens.Tutorial;

/// <summary>
/// Button pictures in the tutorial's texts. While the scene lives, every <c>&lt;sprite=...&gt;</c> shows the learner's own device and layout,
/// and the glyph numbers 12 to 19 stand for the actions "run", "jump" and "move".
/// </summary>
public sealed class LessonPrompts : Component
{
    // Run and jump have one number per controller type; movement has one for pads and one for the keyboard.
    private const int FirstRun = 12, FirstJump = 15, MoveByStick = 18, MoveByKeys = 19;

    private Func<string, Sprite?> usualLookup = null!;

    public static string Move(int controller) => Mark(controller == TutorialManager.Keyboard ? MoveByKeys : MoveByStick);

    public static string Run(int controller) => Mark(FirstRun + controller);

    /// <summary>The spin has the same button.</summary>
    public static string Jump(int controller) => Mark(FirstJump + controller);

    private static string Mark(int glyph) => $"<sprite={glyph}>";

    protected override void OnCreated()
    {
        usualLookup = TextPictures.Lookup;
        TextPictures.Lookup = Find;
    }

    protected override void OnDestroyed() => TextPictures.Lookup = usualLookup;

    private Sprite? Find(string name)
    {
        string action = !int.TryParse(name, out int glyph) ? name : glyph switch
        {
            >= FirstRun and < FirstJump => "run",
            >= FirstJump and < MoveByStick => "jump",
            MoveByStick or MoveByKeys => "move",
            _ => name,
        };
        return usualLookup(Controls.Player(0).SignOf(action) is { Length: > 0 } sign ? sign : action);
    }
}
