namespace Sevens.Engine;

/// <summary>Text in the 3D world, such as a scoreboard or a shirt number. It is readable when looking along local z.</summary>
public sealed class TextRenderer : FlatRenderer
{
    private readonly TextLayout layout = new();

    public string Text { get; set; } = "";
    public Font Font { get => field ??= Resources.Need<Font>("Fonts/shout"); set; }

    /// <summary>Font size (em height) in metres.</summary>
    public float Size { get; set; } = 1;

    /// <summary>The point of the text at the object's position: (0, 1) is top left, (0.5, 0.5) the centre.</summary>
    public Vector2 Align { get; set; } = new(0.5f, 0.5f);

    /// <summary>Outline thickness as a fraction of the font size.</summary>
    public float Outline { get; set; }

    public Color OutlineColor { get; set; } = Color.Black;

    public bool FacesCamera { get; set; }

    internal override void AddQuads(FlatList list, in View view)
    {
        if (Text.Length == 0)
            return;
        layout.Set(Text, new TextStyle(Font, 1, IsRich: false, EvenDigits: false, Width: 0, Wraps: false, Shrinks: false));
        var place = Transform.Drawn;
        Vector3 right = new(place.M11, place.M12, place.M13), up = new(place.M21, place.M22, place.M23);
        if (FacesCamera)
        {
            right = view.Right * right.Length();
            up = view.Up * up.Length();
        }

        var sheet = WorldGlyphAtlas.Current;
        list.Begin(sheet.Texture, FlatKind.Letters, Order, Vector3.Distance(place.Translation, view.Eye));
        if (Outline > 0)
            AddQuads(list, sheet, place.Translation, right * Size, up * Size, Outline, OutlineColor.Faded(OutlineColor.A * Color.A));
        AddQuads(list, sheet, place.Translation, right * Size, up * Size, 0, Color);
    }

    private void AddQuads(FlatList list, WorldGlyphAtlas sheet, Vector3 middle, Vector3 right, Vector3 up, float outline, Color color)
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
