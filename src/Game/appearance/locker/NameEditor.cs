namespace Sevens.Appearance;

/// <summary>The letters page of the name screen. The captain's name is the account's display name, so it changes only when the backend agrees.</summary>
public sealed class NameEditor : Component
{
    public const int FewestLetters = 3, MostLetters = 14;

    private const int CanvasOrder = 5; // above the purse, below the pop-ups

    private LetterBoard letters = null!;
    private Label line = null!, warning = null!;
    private bool isSending;

    private static TavrelBack Backend => TavrelBack.Instance;

    /// <summary>Adds the page to a piece, hidden.</summary>
    internal static NameEditor AddTo(MenuPiece piece)
    {
        var screen = piece.Layout("guest_name");
        screen.Object.Active = false;
        screen.Object.Add<Canvas>(static canvas => canvas.Order = CanvasOrder);
        FigureView.AddTo(screen.FindPlace("captain_idle"), turn: -16);

        var editor = screen.Object.Add<NameEditor>();
        editor.line = screen.Find<Label>("written");
        editor.warning = screen.Find<Label>("warning");
        var letters = editor.letters = LetterBoard.AddTo(screen.FindPlace("letters"), LetterBoard.NameKeys);
        letters.done = screen.Find<Button>("menu/done");
        letters.count = screen.Find<Label>("count");
        letters.Changed += _ => editor.warning.Text = "";
        letters.done.Clicked.Add(editor.Done);
        screen.Find<Button>("team/any").Clicked.Add(editor.Surprise);

        screen.Object.Add<PopUpSelectButtonHandler>();
        piece.On("Options", editor.Done, screen.Object);
        piece.On("Back", editor.Close, screen.Object);
        return editor;
    }

    /// <summary>Starts with his name, or empty if the one that he was given is too long to edit.</summary>
    public void Open()
    {
        string name = Backend.CurrentPlayer?.displayName ?? "";
        letters.ChangeKeys(LetterBoard.NameKeys); // the language may have changed
        Object.Get<PopUpSelectButtonHandler>()!.Select = letters.MiddleKey;
        letters.Edit(line, name.Length <= MostLetters ? name : "", MostLetters, startsAnew: true);
        warning.Text = "";
        Object.Active = true;
    }

    private void Close() => Object.Active = false;

    private void Surprise()
    {
        string drawn = "";
        while (!IsValid(drawn))
            Backend.GetRandomName(answer => drawn = answer.DisplayName.Replace('_', ' '), null);
        letters.Text = drawn;
    }

    // The backend drops a last word of six digits: it takes that for the number that makes a name unique.
    private static bool IsValid(string name) =>
        name.Length is >= FewestLetters and <= MostLetters && TavrelBack.GetPrettyDisplayName(name.Replace(' ', '_'), "", "", allowSpaces: true) == name;

    private void Done()
    {
        string name = string.Join(' ', letters.Text.Split(' ', StringSplitOptions.RemoveEmptyEntries));
        if (isSending)
            return;
        if (name.Length < FewestLetters)
        {
            warning.Say("captain/name length", $"{FewestLetters}", $"{MostLetters}");
        }
        else if (name == Backend.CurrentPlayer?.displayName)
        {
            Close();
        }
        else if (!IsValid(name))
        {
            TellRefused();
        }
        else
        {
            isSending = true;
            warning.Say("captain/name wait");
            Backend.SetPlayerDetails(name, name, _ => Answered(Renamed), _ => Answered(TellRefused));
        }
    }

    // The player may have left the page, or the whole menu, while the backend was silent.
    private void Answered(Action then)
    {
        if (!IsAlive)
            return;
        isSending = false;
        warning.Text = "";
        then();
    }

    private void Renamed()
    {
        ConexionManager.instance?.Save(); // other players read the name in his profile
        Close();
    }

    private static void TellRefused() => LoadMultipleScenes.Current?.Tell(Texts.Get("captain/name refused"));
}
