namespace Sevens.Engine;

/// <summary>Words in the world: a scoreboard, a shirt number, a player's number over his head. Who looks along the object's z can read them.</summary>
public sealed class TextRenderer : FlatRenderer
{
    private readonly TextLayout layout = new();

    public string Text { get; set; } = "";
    public Font Font { get => field ??= Resources.Need<Font>("Fonts/shout"); set; }

    /// <summary>Height of a line's letters in metres: that of the font's square.</summary>
    public float Size { get; set; } = 1;

    /// <summary>Which point of the text lies on the object: 0, 1 its upper left, 0.5, 0.5 its middle.</summary>
    public Vector2 Align { get; set; } = new(0.5f, 0.5f);

    /// <summary>Thickness of the edge around the letters, as a share of their size.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    public bool FacesCamera { get; set; }

    internal override void Lay(FlatList list, in View view)
    {
        if (Text.Length == 0)
            return;
        layout.Set(Text, new TextStyle(Font, 1, false, false, 0, false, false));
        var place = Transform.Drawn;
        Vector3 right = new(place.M11, place.M12, place.M13), up = new(place.M21, place.M22, place.M23);
        if (FacesCamera)
            (right, up) = (view.Right * right.Length(), view.Up * up.Length());

        var sheet = WorldLetters.Current;
        list.Begin(sheet.Texture, FlatKind.Letters, Order, Vector3.Distance(place.Translation, view.Eye));
        if (Outline > 0)
            Lay(list, sheet, place.Translation, right * Size, up * Size, Outline, OutlineColor.Faded(OutlineColor.A * Color.A));
        Lay(list, sheet, place.Translation, right * Size, up * Size, 0, Color);
    }

    private void Lay(FlatList list, WorldLetters sheet, Vector3 middle, Vector3 right, Vector3 up, float outline, Color color)
    {
        for (int i = 0; i < layout.Lines.Count; i++)
        {
            var line = layout.Lines[i];
            var start = middle - right * line.Width * Align.X + up * layout.Height * (1 - Align.Y);
            for (int j = line.Start; j < line.End; j++)
            {
                var sign = layout.Signs[j];
                var letter = sheet.Find(Font, sign.Glyph, outline);
                if (letter.Uv.Width == 0)
                    continue;
                var corner = start + right * (sign.X + letter.Place.X) + up * (letter.Place.Y - sign.Y);
                Vector3 across = right * letter.Place.Width, upwards = up * letter.Place.Height;
                list.Add(corner, corner + across, corner + across + upwards, corner + upwards, letter.Uv, color);
            }
        }
    }
}
