/*
 * Loads a scene with two teams, lets it run for some steps and examines the number pictures on the
 * shirts: there must be one for each of 14 footballers, legible and unlike those of his team.
 */
using System.Security.Cryptography;
using Sevens.Appearance;
using Sevens.Picture;

namespace Sevens.DesktopTests;

public class ShirtNumberTests
{
    [Fact]
    public void Every_footballer_of_a_match_can_be_told_by_his_number()
    {
        using var platform = new PicturePlatform(64, 64);
        Game.Reset(platform);
        Football.Register();
        Football.RegisterDeveloperScenes();
        Scenes.Load("Show Pairing");
        for (int frame = 0; frame < 20; frame++)
            Game.AdvanceStep();

        var shirts = new List<AddTextToTexture>();
        Scenes.FindAll(shirts);
        // OfType drops shirts that have no picture yet, so that the count below notices them.
        var pictures = shirts.Select(shirt => shirt.Object.Get<MeshRenderer>()!.Materials[AddTextToTexture.NUM_INDEX]?.Picture).OfType<Texture>().ToList();
        Assert.Equal(14, pictures.Count);
        Assert.All(pictures, picture => Assert.InRange(SeenShare(picture), 0.03f, 0.6f));
        // The hash is paired with the team, so the same picture may occur once in both teams but
        // not twice in one.
        Assert.Equal(14, pictures.Select((picture, i) => (i % 2, Convert.ToHexString(SHA256.HashData(picture.Pixels)))).Distinct().Count()); // the teams alternate in the list
    }

    /// <summary>
    /// Counts the pixels that are more than half opaque. The factor 4 turns bytes into pixels: 1024
    /// seen of 16384 bytes are 0.25.
    /// </summary>
    private static float SeenShare(Texture picture)
    {
        int seen = 0;
        for (int i = 3; i < picture.Pixels.Length; i += 4)
            seen += picture.Pixels[i] > 127 ? 1 : 0;
        return seen * 4f / picture.Pixels.Length;
    }
}
