namespace Sevens.Engine;

/// <summary>A single-line text input. While it has the focus, letter keys type and trigger no actions.</summary>
public sealed class TextField : Selectable
{
    private const float BlinkSeconds = 0.5f;

    private string text = "";

    public string Text
    {
        get => text;
        set
        {
            string fitting = value.Length > MostLetters ? value[..MostLetters] : value;
            if (text == fitting)
                return;
            text = fitting;
            Changed?.Invoke(text);
        }
    }

    public event Action<string>? Changed;

    public int MostLetters { get; set; } = int.MaxValue;

    /// <summary>Shows an asterisk for each character, for passwords.</summary>
    public bool IsMasked { get; set; }

    /// <summary>Displays the text, with rich-text tags turned off.</summary>
    public Label? Label { get; set; }

    private bool IsWriting => Focus.Current == this && IsUsable;

    internal override void PointerDown(Vector2 pixel) => Focus.Current = this;

    internal void Type(string letters) => Text = Typed(text, letters, MostLetters);

    /// <summary>Applies typed characters to a text; "\b" is a backspace.</summary>
    internal static string Typed(string text, string letters, int mostLetters)
    {
        foreach (char letter in letters)
        {
            if (letter == '\b')
                text = text.Length > 0 ? text[..^1] : "";
            else if (!char.IsControl(letter) && text.Length < mostLetters)
                text += letter;
        }

        return text;
    }

    protected override void OnLateFrame()
    {
        base.OnLateFrame();
        if (Label == null)
            return;
        Label.IsPlain = true;
        Label.HasCaret = IsWriting && Time.RealNow % (2 * BlinkSeconds) < BlinkSeconds;
        string shown = IsMasked ? Stars(text.Length) : text;
        if (Label.Text != shown)
            Label.Text = shown;
    }

    private string Stars(int count) => Label!.Text.Length == count && Label.Text.All(letter => letter == '*') ? Label.Text : new string('*', count);
}
