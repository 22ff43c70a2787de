namespace Sevens.Presentation;

/// <summary>Texts of the match that tell one person which buttons to press.</summary>
public static class ButtonHint
{
    /// <summary>The text with the button pictures of that person's own device. With several people it begins with his number.</summary>
    /// <param name="actions">Those whose pictures are in the text.</param>
    public static string For(int seat, string key, params ReadOnlySpan<string> actions)
    {
        string text = Texts.Get(key);
        foreach (string action in actions)
            text = text.Replace($"<sprite={action}>", $"<sprite={Controls.Player(seat).SignOf(action)}>");
        return SimpleGameManager.Instance.gameInput.Count(static person => person != null) > 1 ? $"P{seat + 1}: {text}" : text;
    }
}
