namespace Sevens.Engine;

/// <summary>A line that the person writes. While it has the focus, letters of the keyboard are for it and press no buttons.</summary>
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

    /// <summary>Shows a star for each letter: a password.</summary>
    public bool IsMasked { get; set; }

    /// <summary>Shows the text. What people write is shown as it is, without marks.</summary>
    public Label? Label { get; set; }

    private bool IsWriting => Focus.Current == this && IsUsable;

    internal override void PointerDown(Vector2 pixel) => Focus.Current = this;

    internal void Type(string letters) => Text = Typed(text, letters, MostLetters);

    /// <summary>A text after somebody went on typing; "\b" takes a letter back.</summary>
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
