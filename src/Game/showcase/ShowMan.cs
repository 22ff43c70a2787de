/*
 * Assembles footballers and a referee from a body, head pieces and kit pictures. Add reads one
 * player's looks from his country's JSON file, while AddReferee uses fixed ones; both go through
 * Stand, PaintBody and Wear and return the Animator. The man is not held still yet at that point:
 * the caller picks the moment with Freeze. Materials are addressed by slot number, so the
 * constants must match the slots of the models.
 */
using System.Text.Json;

namespace Sevens.Showcase;

/// <summary>A footballer of a country, dressed and standing still in one moment of a movement.</summary>
internal static class ShowMan
{
    /// <summary>
    /// Slots in the materials of the "Body" part; the next line has those of "Kit".
    /// </summary>
    private const int SkinSlot = 0, TorsoSlot = 2, HandsSlot = 3, BrowsSlot = 5, SideburnsSlot = 6;
    private const int KitSlot = 0, NumberSlot = 1;

    /// <param name="kit">0 at home, 1 away.</param>
    /// <param name="isNear">With the finer body and the own face that menus show.</param>
    public static Animator Add(SceneObject parent, string country, int number, int kit, Vector3 at, float yaw, bool isNear = false)
    {
        using var team = JsonDocument.Parse(Resources.Need<TextFile>("Countries/" + country).Text);
        // Entry 0 of the squad list is treated as the goalkeeper, who gets his own shirt, white
        // digits and gloves.
        var row = team.RootElement.GetProperty("jugador")[number];
        int Number(string name) => row.GetProperty(name).GetInt32();
        string TeamText(string name) => team.RootElement.GetProperty(name).GetString()!;

        var man = Stand(parent, at, yaw, isNear);
        var (skin, hair) = (Tone("skin", Number("piel")), Tone("hair", Number("colorPelo")));
        // 0 means no piece, and other values count from 1 while the names in the model count from
        // 00: 3 becomes hair_02.
        var hairs = new[] { "pelo", "pelo2", "pelo3", "pelo4" }.Select(Number).Where(piece => piece > 0).Select(piece => $"hair_{piece - 1:00}").ToList();
        var pieces = hairs.Append($"nose_{Number("nariz")}");
        if (Number("barba") > 0)
            pieces = pieces.Append($"beard_{Number("barba") - 1:00}");
        // Also true without any hair piece, since All holds for an empty list. The sideburns then
        // take the skin's colour and do not stand out.
        bool isBald = hairs.All(piece => piece == "hair_00");
        // The match version of the body gets face 0; only the near one shows the face from the
        // file.
        PaintBody(man, skin, hair, isBald ? skin : hair, isNear ? Number("cara") : 0);
        Wear(man, pieces, skin, hair, isNear);

        var shirt = man.Object.Child("Kit")!.Get<MeshRenderer>()!.Materials;
        bool isKeeper = number == 0;
        shirt[KitSlot]!.Picture = Resources.Need<Texture>(TeamText(isKeeper ? kit == 0 ? "camisetaArquero" : "camisetaArquero2" : kit == 0 ? "camisetaLight" : "camisetaDark"));
        var color = isKeeper ? Color.White : Color.Parse(TeamText(kit == 0 ? "colorNumCamiseta" : "colorNumCamisetaSuplente"));
        man.Object.Child("Kit")!.Add<ShirtNumber>(painter => (painter.Number, painter.Color) = (Number("numeroCamiseta"), color));
        if (isKeeper)
            PutOnGloves(man, Color.Parse(team.RootElement.GetProperty("keeperSleeves")[kit].GetString()!));
        return man;
    }

    public static Animator AddReferee(SceneObject parent, Vector3 at, float yaw)
    {
        var man = Stand(parent, at, yaw, isNear: false);
        var (skin, hair) = (Color.Parse("#dfa274"), Color.Parse("#8d8f96"));
        PaintBody(man, skin, hair, hair, 0);
        Wear(man, ["hair_01", "beard_00", "nose_2"], skin, hair, isNear: false);
        var shirt = man.Object.Child("Kit")!.Get<MeshRenderer>()!.Materials;
        shirt[KitSlot]!.Picture = Resources.Need<Texture>("Kits/referee_black");
        // The referee wears no number, so that slot is emptied.
        shirt[NumberSlot] = null;
        (shirt[2]!.Picture, shirt[2]!.Color) = (null, Color.Parse("#22222c"));
        return man;
    }

    /// <summary>Holds him in one moment of a state.</summary>
    public static void Freeze(this Animator man, string state, float seconds)
    {
        // The first call enters the state so that StateLength belongs to it; the second starts it
        // at a fraction of that length, as 1 second of 4 gives 0.25. Speed 0 then holds the pose.
        man.FadeTo(state);
        man.FadeTo(state, startAt: seconds / man.StateLength);
        man.Speed = 0;
    }

    private static Animator Stand(SceneObject parent, Vector3 at, float yaw, bool isNear)
    {
        var man = new SceneObject("Footballer", parent) { Transform = { LocalPosition = at, LocalEulerAngles = new Vector3(0, yaw, 0) } };
        var animator = man.Add<Animator>(it => it.Controller = Resources.Need<AnimatorController>("Match/footballer"));
        Resources.Need<Model>(isNear ? "Models/footballer" : "Models/footballer_match").AddTo(man, Material.Person);
        return animator;
    }

    private static void PaintBody(Animator man, Color skin, Color hair, Color sideburns, int face)
    {
        var body = man.Object.Child("Body")!.Get<MeshRenderer>()!.Materials;
        (body[SkinSlot]!.Color, body[SkinSlot]!.IsPictureOnTop) = (skin, true);
        body[SkinSlot]!.Picture = Resources.Need<Texture>($"customization items/face_{face:00}");
        body[BrowsSlot]!.Color = hair;
        body[SideburnsSlot]!.Color = sideburns;
    }

    private static void PutOnGloves(Animator man, Color sleeves)
    {
        var body = man.Object.Child("Body")!.Get<MeshRenderer>()!.Materials;
        (body[TorsoSlot]!.Picture, body[TorsoSlot]!.Color) = (Resources.Need<Texture>("Kits/keeper_sleeves"), sleeves);
        (body[HandsSlot]!.Picture, body[HandsSlot]!.Color) = (Resources.Need<Texture>("Kits/keeper_gloves"), Color.White);
    }

    private static void Wear(Animator man, IEnumerable<string> pieces, Color skin, Color hair, bool isNear)
    {
        var parts = Resources.Need<Model>(isNear ? "Models/head_parts" : "Models/head_parts_match");
        // The pieces become children of the head bone, so they follow it in any pose.
        var head = man.Bone("rig:HeadTop_End");
        foreach (string piece in pieces)
        {
            // The piece must exist in the model under this name; an unknown one fails at
            // part.Mesh.
            var part = Array.Find(parts.Parts, part => parts.Nodes.Names[part.Node] == piece)!;
            new SceneObject(piece, head).Add<MeshRenderer>(renderer =>
            {
                renderer.Mesh = part.Mesh;
                renderer.Materials = Array.ConvertAll(part.Surfaces, surface => Material.From(surface, Material.Person));
                // Beards count as hair here; only noses take the skin's colour.
                renderer.Materials[0]!.Color = piece.StartsWith("nose", StringComparison.Ordinal) ? skin : hair;
            });
        }
    }

    private static Color Tone(string palette, int number)
    {
        // The palette is read and parsed anew at each call, so Add does it twice for a man.
        using var file = JsonDocument.Parse(Resources.Need<TextFile>("Models/palette").Text);
        return Color.Parse(file.RootElement.GetProperty(palette)[number].GetString()!);
    }
}
