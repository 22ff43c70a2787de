namespace Sevens.Appearance;

/// <summary>Dresses a footballer: face and hair from his squad, the kit of his country, and what the captain wears.</summary>
public class skinner : Component
{
    /// <param name="numCamiseta">Which kit.</param>
    /// <param name="jugador">Looks to use in place of those in the squad.</param>
    /// <param name="playerID">His number in the squad.</param>
    /// <param name="teamid">Whose captain's items count: 0 home, 1 away.</param>
    public void InitialSetup(ScriptableCountry country, int numCamiseta, int camArquero, ScriptableCountry.Jugador? jugador, int playerID, int teamid)
    {
        var looks = jugador ?? country.jugador[playerID];
        var palette = JsonRecord.Read<Palette>(Resources.Need<TextFile>("Models/palette").Text);
        Color skin = palette.skin[looks.piel], hair = palette.hair[looks.colorPelo];
        var body = MaterialsOf("Body");
        (body[0]!.Color, body[0]!.Picture, body[0]!.IsPictureOnTop) = (skin, Resources.Need<Texture>("customization items/face_00"), true);
        body[5]!.Color = body[6]!.Color = hair;

        var kit = MaterialsOf("Kit");
        kit[0]!.Picture = playerID == 0
            ? camArquero == 0 ? country.camisetaArquero : country.camisetaArquero2
            : numCamiseta switch { 0 => country.camisetaLight, 1 => country.camisetaDark, 2 => country.camisetaUpgrade, _ => country.camisetaUpgrade2 };
        kit[1] = null;
        PutOn($"hair_{Math.Max(looks.pelo - 1, 0):00}", hair);
        PutOn($"nose_{looks.nariz}", skin);
        if (looks.barba > 0)
            PutOn($"beard_{looks.barba - 1:00}", hair);
    }

    private Material?[] MaterialsOf(string mesh) => Object.Child(mesh)!.Get<MeshRenderer>()!.Materials;

    private void PutOn(string piece, Color color)
    {
        var pieces = Resources.Need<Model>("Models/head_parts_match");
        var part = Array.Find(pieces.Parts, part => pieces.Nodes.Names[part.Node] == piece)!;
        new SceneObject(piece, Object.Get<Animator>()!.Bone("rig:HeadTop_End")).Add<MeshRenderer>(renderer =>
        {
            renderer.Mesh = part.Mesh;
            renderer.Materials = [Material.From(part.Surfaces[0], Material.Person)];
            renderer.Materials[0]!.Color = color;
        });
    }

    private sealed class Palette
    {
        public Color[] skin { get; set; } = [];
        public Color[] hair { get; set; } = [];
    }
}
