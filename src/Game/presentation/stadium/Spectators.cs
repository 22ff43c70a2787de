/*
 * Reads seat and guest positions from a JSON file, gives the people their looks by seeded chance,
 * and hands them to instanced crowds. The constructor fills the seats themselves at once but only
 * stores the people; Dress must follow, since it adds the team colours and fills the two crowds of
 * people. It can be called again, because the stored lists stay uncoloured. ReadSeats draws from
 * one shared Dice, so the order of the draws decides how the crowd looks.
 */
using System.Text.Json;

namespace Sevens.Presentation;

/// <summary>
/// Builds the instanced crowd: stands, benches and photographers. The seat positions are in "Ground/seats".
/// </summary>
internal sealed class Spectators
{
    /// <summary>
    /// Index of "Seat" in figures; the two must change together.
    /// </summary>
    private const int Seat = 9;
    private const ulong FixedChance = 60; // fixed random seed: the same crowd in every match
    private const float Calm = 0.24f; // mutes the crowd's colours, so that the ball stands out
    private const float ReachOfOutlines = 22;

    // The crowd model's meshes, and their random weights.
    private static readonly string[] figures = ["Sitting", "Nervous", "Cheering", "Clapping", "Scarf", "Flag", "Child", "Sunflower", "Photographer", "Seat"];
    /// <summary>
    /// Weights of the first eight figures, in the same order. They add up to 91.2, so "Sitting"
    /// gets 34 / 91.2, about 37%. "Photographer" and "Seat" have no weight, so DrawFigure never
    /// returns them.
    /// </summary>
    private static readonly float[] shares = [34, 5, 22, 16, 8, 3, 2, 1.2f];

    private static readonly uint[] skins = Colors("#e0a070", "#c07a4a", "#8a4e2c", "#f0bd94", "#5c3420");
    private static readonly uint[] hairs = Colors("#2a1a14", "#4a2a18", "#8a5424", "#d9a23c", "#1a1418", "#c9c4cc");
    private static readonly uint[] trousers = Colors("#3c4a7a", "#2e2c3c", "#8a7a64", "#56606e");

    private readonly Dice dice = new(FixedChance);
    private readonly Mesh[] meshes;
    private readonly List<CrowdMember> people = [];
    private readonly List<CrowdMember> guests = [];
    private readonly Crowd stands;
    private readonly Crowd nearPitch;

    /// <param name="full">Share of the seats that are taken.</param>
    public Spectators(SceneObject ground, float full)
    {
        var model = Resources.Need<Model>("Models/crowd");
        // Keeps the order of figures, because a person's Figure is an index into this array. A
        // name that the model lacks fails here.
        meshes = Array.ConvertAll(figures, name => Array.Find(model.Parts, part => model.Nodes.Names[part.Node] == name)!.Mesh);
        var seats = ReadSeats(full);
        AddCrowd(ground, "Seats", new Material { Calm = Calm, CastsShadow = false }).Fill(meshes, seats);
        stands = AddCrowd(ground, "People", new Material { Calm = Calm, Rim = 0.3f, Soft = 1, HasOutline = true, CastsShadow = false });
        stands.OutlineReach = ReachOfOutlines;
        nearPitch = AddCrowd(ground, "Guests", new Material { Rim = 0.3f, Soft = 1, HasOutline = true });
        ground.Add<Cheering>(cheering => cheering.Crowds = [stands, nearPitch]);
    }

    public void Dress(Color home, Color away)
    {
        // Indexed by Side: 0 neutral, 1 home, 2 away.
        uint[] sides = [Color.White.Packed, home.Packed, away.Packed];
        stands.Fill(meshes, people.Select(person => person with { TeamColor = sides[(int)person.Side] }));
        nearPitch.Fill(meshes, guests.Select(person => person with { TeamColor = sides[(int)person.Side] }));
    }

    private static Crowd AddCrowd(SceneObject ground, string name, Material material) =>
        new SceneObject(name, ground).Add<Crowd>(crowd => crowd.Materials = [material]);

    private List<CrowdMember> ReadSeats(float full)
    {
        using var file = JsonDocument.Parse(Resources.Need<TextFile>("Ground/seats").Text);
        var root = file.RootElement;
        float[] blocks = root.GetProperty("blocks").EnumerateArray().Select(block => SideOf(block.GetProperty("fans"))).ToArray();
        var seats = new List<CrowdMember>();
        foreach (var seat in root.GetProperty("seats").EnumerateArray())
        {
            var place = new Vector3(seat[0].GetSingle(), seat[1].GetSingle(), seat[2].GetSingle());
            float yaw = seat[3].GetSingle();
            seats.Add(new CrowdMember { Place = place, Yaw = yaw, Scale = 1, Figure = Seat });
            // Block numbers in the file start at 1, hence the - 1. A seat that stays empty uses up
            // one draw, a taken one several more, so another value of full changes the people in
            // later seats too.
            if (dice.Float(0, 1) < full)
                people.Add(Person(DrawFigure(), place, yaw + dice.Float(-14, 14), dice.Float(0.94f, 1.08f), blocks[seat[4].GetInt32() - 1]));
        }

        foreach (var guest in root.GetProperty("guests").EnumerateArray())
        {
            var place = new Vector3(guest[1].GetSingle(), guest[2].GetSingle(), guest[3].GetSingle());
            guests.Add(Person(Array.IndexOf(figures, guest[0].GetString()), place, guest[4].GetSingle(), 1, SideOf(guest[5])));
        }

        return seats;
    }

    private CrowdMember Person(int figure, Vector3 place, float yaw, float scale, float side) => new()
    {
        Place = place, Yaw = yaw, Scale = scale, Side = side, Figure = figure,
        Skin = Draw(skins), Hair = Draw(hairs), Trousers = Draw(trousers),
    };

    private int DrawFigure()
    {
        float drawn = dice.Float(0, shares.Sum());
        int figure = 0;
        // Takes off one weight after another until nothing is left: 36 - 34 = 2 moves on to figure
        // 1, and 2 - 5 = -3 stops there, so "Nervous" is drawn. The length check makes the last
        // figure take whatever remains, rounding errors included.
        while (figure < shares.Length - 1 && (drawn -= shares[figure]) > 0)
            figure++;
        return figure;
    }

    private uint Draw(uint[] colors) => colors[dice.Int(0, colors.Length)];

    private static float SideOf(JsonElement fans) => fans.GetString() switch { "home" => 1, "away" => 2, _ => 0 };

    private static uint[] Colors(params string[] names) => Array.ConvertAll(names, name => Color.Parse(name).Packed);
}
