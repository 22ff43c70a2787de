using System.Text;

namespace Sevens.Appearance;

/// <summary>
/// An on-screen keyboard for pad and mouse, which writes into a label. While it has the menu's input, a real keyboard writes too,
/// wherever the focus is: letters, Space and Backspace then press no menu buttons.
/// </summary>
public sealed class LetterBoard : Component
{
    // Letters with accents for names, by language.
    private static readonly Dictionary<string, string> accentKeys = new()
    {
        ["de"] = "ÄÖÜß", ["es"] = "ÁÉÍÑÓÚÜ", ["fr"] = "ÂÇÈÉÊËÎÏÔÛ", ["pl"] = "ĄĆĘŁŃÓŚŹŻ", ["pt"] = "ÁÂÃÇÉÊÍÓÔÕÚ",
    };

    /// <summary>Rows of keys that write exactly what they show.</summary>
    public static readonly string[] AllKeys = ["ABCDEFGHIJKLM", "NOPQRSTUVWXYZ", "abcdefghijklm", "nopqrstuvwxyz", "0123456789-._"];

    private const float KeyGap = 12; // canvas units
    private const float BlinkSeconds = 0.5f;

    /// <summary>Takes the focus when somebody types, so that Enter finishes instead of adding a letter. Optional.</summary>
    public Button? done;

    /// <summary>Shows "7 / 14". Optional.</summary>
    public Label? count;

    private Label? line;
    private int mostLetters;
    private bool isMasked;
    private bool choosesCase;
    private bool isTyping;
    private bool startsAnew;

    /// <summary>
    /// Rows of keys for names, with a space and the accents of the shown language. The board writes a capital at the start of a word and
    /// small letters after it.
    /// </summary>
    public static string[] NameKeys =>
        ["ABCDEFGHIJKLM", "NOPQRSTUVWXYZ", "0123456789-. ", .. accentKeys.TryGetValue(Texts.Language, out string? accents) ? new[] { accents } : []];

    /// <summary>Raised with the new text whenever it changes.</summary>
    public event Action<string>? Changed;

    [NotCopied]
    public string Text
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Changed?.Invoke(value);
        }
    } = "";

    /// <summary>The key in the middle: a good first focus.</summary>
    public Button MiddleKey { get; private set; } = null!;

    /// <summary>Fills a place of a screen with keys. Call <see cref="Edit"/> to give it something to write on.</summary>
    /// <param name="rows"><see cref="NameKeys"/> or <see cref="AllKeys"/>.</param>
    public static LetterBoard AddTo(RectTransform place, string[] rows) => place.Object.Add<LetterBoard>(board => board.BuildKeys(place, rows));

    /// <summary>Writes into this label from now on. The label that it leaves keeps its text, without the caret.</summary>
    /// <param name="masked">A password: shows stars, and "_" stays "_". Otherwise "_" writes a blank.</param>
    /// <param name="startsAnew">The first letter replaces the text; after Backspace it is edited.</param>
    public void Edit(Label label, string text, int most, bool masked = false, bool startsAnew = false)
    {
        this.startsAnew = startsAnew;
        Show(withCaret: false);
        line = label;
        mostLetters = most;
        isMasked = masked;
        label.IsPlain = true;
        Text = text;
        Show(withCaret: false);
    }

    /// <summary>Adds letters as a keyboard would; "\b" takes one back. Letters that the fonts lack are dropped, except in a password.</summary>
    public void Type(string letters)
    {
        if (startsAnew && letters != "" && letters[0] != '\b')
            Text = "";
        startsAnew = false;
        foreach (char letter in letters)
        {
            if (letter == '\b')
                Text = Text.Length > 0 ? Text[..^1] : "";
            else if (Text.Length < mostLetters && !char.IsControl(letter) && (isMasked || CanShow(letter)))
                Text += letter == '_' && !isMasked ? ' ' : letter;
        }
    }

    private static bool CanShow(char letter) =>
        Rune.TryCreate(letter, out var rune) && Resources.Need<Font>("Fonts/shout").Has(rune) && Resources.Need<Font>("Fonts/talk").Has(rune);

    private void Press(char key) =>
        Type((choosesCase && !startsAnew && Text != "" && char.IsLetter(Text[^1]) ? char.ToLowerInvariant(key) : key).ToString());

    protected override void OnFrame()
    {
        bool hasInput = line != null && MenuInput.Reaches(Object);
        if (hasInput != isTyping)
            Controls.IsTyping = isTyping = hasInput;
        if (!hasInput)
            return;
        if (Controls.Typed != "")
        {
            Type(Controls.Typed);
            MenuInput.Sound("Select");
            NavigableButttonManager.BeginAt(done);
        }
        else if (controllersManager.Anybody("Delete"))
        {
            Type("\b");
            MenuInput.Sound("Delete");
        }
    }

    protected override void OnLateFrame() => Show(withCaret: Time.RealNow % (2 * BlinkSeconds) < BlinkSeconds);

    protected override void OnDisabled()
    {
        if (isTyping)
            Controls.IsTyping = isTyping = false;
    }

    private void Show(bool withCaret)
    {
        line?.Text = isMasked ? new string('*', Text.Length) : Text;
        line?.HasCaret = withCaret;
        count?.Text = $"{Text.Length} / {mostLetters}";
    }

    /// <summary>Replaces all keys.</summary>
    public void ChangeKeys(string[] rows)
    {
        while (Transform.ChildCount > 0)
            Transform.ChildAt(0).Object.Destroy();
        BuildKeys((RectTransform)Transform, rows);
    }

    private void BuildKeys(RectTransform place, string[] rows)
    {
        choosesCase = !rows.Any(static row => row.Any(char.IsAsciiLetterLower)); // "ß" has no capital
        var step = (place.Size + new Vector2(KeyGap)) / new Vector2(rows.Max(static row => row.Length), rows.Length);
        var firstCenter = (step - new Vector2(KeyGap)) * new Vector2(0.5f, -0.5f);
        Button[][] keys = [.. rows.Select((letters, row) => letters.Select((letter, column) =>
            AddKey(place.Object, letter, firstCenter + step * new Vector2(column, -row), step - new Vector2(KeyGap))).ToArray())];
        MiddleKey = keys[(rows.Length - 1) / 2][(rows[0].Length - 1) / 2];

        // Rows wrap around. Above the first row and below the last, the focus finds the screen's other controls by itself.
        for (int row = 0; row < keys.Length; row++)
        {
            for (int column = 0, length = keys[row].Length; column < length; column++)
            {
                var key = keys[row][column];
                key.Left = keys[row][(column + length - 1) % length];
                key.Right = keys[row][(column + 1) % length];
                key.Up = KeyAt(row - 1, column);
                key.Down = KeyAt(row + 1, column);
            }
        }

        Button? KeyAt(int row, int column) => keys.ElementAtOrDefault(row) is { } line ? line[Math.Min(column, line.Length - 1)] : null;
    }

    private Button AddKey(SceneObject board, char letter, Vector2 center, Vector2 size)
    {
        var place = RectTransform.Make(letter.ToString(), board).Pin(0, 1, center.X, center.Y, size.X, size.Y);
        place.Pivot = new Vector2(0.5f);
        var face = place.Object.Add<Image>(static image => image.Sprite = Resources.Need<Sprite>("UI/card"));
        RectTransform.Make("letter", place.Object).Fill().Object.Add<Label>(label =>
        {
            label.Text = letter == ' ' ? "<sprite=space>" : letter.ToString();
            label.Font = Resources.Need<Font>("Fonts/shout");
            label.Size = 0.6f * MathF.Min(size.X, size.Y);
            label.Color = Style.Color("ink");
        });
        var key = place.Object.Add<Button>(button =>
        {
            button.Face = face;
            button.Look = Style.Look("card");
        });
        key.Clicked.Add(() => Press(letter));
        return key;
    }
}
