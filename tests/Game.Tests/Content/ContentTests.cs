/*
 * Compares the content folder with the names and numbers that the game uses to load from it. One
 * test walks through every file, and the others start from lists, models, countries or number
 * ranges and ask for the asset that belongs to each entry. Many checks are just a call of
 * Resources.Need, which has to throw for a missing asset. Texts are checked by comparing the
 * result with the key, since Texts.Get hands back the key when it has no text.
 */
using System.Security.Cryptography;
using System.Text.Json;

namespace Sevens.Tests.Content;

/// <summary>Every asset that the game loads by name exists and can be read.</summary>
public class ContentTests
{
    /// <summary>
    /// Searched for from the directory of the test program, so the current directory does not
    /// matter.
    /// </summary>
    private static readonly string folder = ContentSearch.Find(AppContext.BaseDirectory)!;

    /// <summary>
    /// xUnit runs this before each case, so each begins with a reset game in which the football
    /// parts are registered.
    /// </summary>
    public ContentTests()
    {
        Game.Reset();
        Football.Register();
    }

    [Fact]
    public void Every_file_can_be_read_and_lies_there_once()
    {
        // From the hash of a file's bytes to the first file that had it.
        var seen = new Dictionary<string, string>();
        long size = 0;
        foreach (string name in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
        {
            // Resources are named relative to the folder, without an ending and with forward
            // slashes: "Icons\star_full.png" becomes "Icons/star_full".
            string path = Path.ChangeExtension(Path.GetRelativePath(folder, name), null).Replace('\\', '/');
            // A resource that loads as null compares as false and so counts as broken. Sounds are
            // judged by their length alone, without decoding, and files with other endings pass.
            bool isWell = Path.GetExtension(name) switch
            {
                ".png" or ".jpg" => Resources.Load<Texture>(path) is { Width: > 0, Height: > 0 },
                ".ogg" => new FileInfo(name).Length > 1000,
                ".model" => Resources.Load<Model>(path)?.Parts.Length > 0,
                ".clips" => Resources.Load<ClipSet>(path)?.Clips.Length > 0,
                ".json" => IsJson(File.ReadAllText(name)),
                _ => true,
            };
            Assert.True(isWell, $"{name} is broken.");

            byte[] bytes = File.ReadAllBytes(name);
            size += bytes.Length;
            string print = Convert.ToHexString(SHA256.HashData(bytes));
            // The message is put together on success too. That works because TryAdd has run by
            // then, so the hash has an entry either way.
            if (bytes.Length > 1000) // two small tables may agree
                Assert.True(seen.TryAdd(print, name), $"{name} is the same file as {seen[print]}.");
        }

        Assert.True(size < 80e6, $"The content has grown to {size / 1e6:0} MB.");
    }

    [Fact]
    public void Every_country_has_kits_flags_a_coach_a_voice_and_seven_people_who_can_be_dressed()
    {
        var countries = ScriptableCountry.All;
        // Sorted, the ids must be exactly 0 to 51, so a gap fails just as a duplicate does.
        Assert.Equal(Enumerable.Range(0, 52), countries.Select(country => country.ID).Order());
        Assert.Equal(52, countries.DistinctBy(country => country.shortName).Count());

        var pieces = Resources.Need<Model>("Models/head_parts_match").Nodes.Names;
        foreach (var country in countries)
        {
            Assert.NotEqual("Countries/" + country.longName, Texts.Get("Countries/" + country.longName));
            Assert.All([country.camisetaLight, country.camisetaDark, country.camisetaUpgrade, country.camisetaUpgrade2, country.camisetaArquero, country.camisetaArquero2], Assert.NotNull);
            Assert.All([country.bandera, country.banderaStadium, country.banderaManagement, country.banderaStadiumLargas, country.banderaStadiumCortas], Assert.NotNull);
            Assert.NotNull(country.uiFlag);
            Assert.NotNull(country.DT?.DTImageLarge);
            Assert.Equal(2, country.audios.Count);
            Assert.Equal(7, country.jugador.Count);
            foreach (var man in country.jugador)
            {
                // The number of a nose is used as it is, unlike those of hair and beard below.
                Assert.Contains($"nose_{man.nariz}", pieces);
                // Hair counts from 1 in the country's data and 0 means none, while the pieces
                // count from 0: hair 1 is the piece "hair_00". Beards follow the same rule.
                foreach (int hair in new[] { man.pelo, man.pelo2, man.pelo3, man.pelo4 }.Where(hair => hair > 0))
                    Assert.Contains($"hair_{hair - 1:00}", pieces);
                if (man.barba > 0)
                    Assert.Contains($"beard_{man.barba - 1:00}", pieces);
            }
        }
    }

    [Theory]
    // list of pictures, their number, and the folder with the pictures of the shop
    [InlineData("sneakers", 29, "snicker/snicker_{0}")]
    [InlineData("piernas", 35, "legs/legs_{0}_t")]
    [InlineData("torsos", 41, "torso/torso_{0}_t")]
    [InlineData("manos", 19, "hands/hands_{0}_t")]
    [InlineData("caras", 12, null)]
    [InlineData("caras_happy", 12, null)]
    [InlineData("caras_glum", 12, null)]
    public void Every_line_of_a_list_is_a_picture_that_can_be_worn(string list, int count, string? shop)
    {
        // The position of a line is also the number of its shop picture. The 29 sneakers need
        // snicker_0 to snicker_28, so a line added in the middle shifts the pictures after it.
        string[] lines = Resources.Need<TextFile>("ItemLists/" + list).Lines;

        Assert.Equal(count, lines.Length);
        Assert.All(lines, line => Resources.Need<Texture>("customization items/" + line));
        if (shop != null)
            Assert.All(Enumerable.Range(0, count), number => Resources.Need<Sprite>("Icons/" + string.Format(shop, number)));
    }

    [Theory]
    // pieces of the model, how many, and the folder with the pictures of the shop
    [InlineData("hair", 34, "hair1/hair1_{0}")]
    [InlineData("beard", 12, "hair2/hair2_{0}")]
    [InlineData("head", 60, "head/head_{0}")]
    [InlineData("wristband", 8, "hands/hands_{0}_o")]
    public void Every_piece_hangs_on_match_and_menu_footballers_and_has_a_picture_and_a_text(string kind, int count, string shop)
    {
        // Compares the whole sorted list, so a missing piece and a surplus one both fail. Two
        // digits in each name make the text order equal to the number order.
        foreach (string model in new[] { "head_parts", "head_parts_match" })
            Assert.Equal(Enumerable.Range(0, count).Select(number => $"{kind}_{number:00}"), Resources.Need<Model>("Models/" + model).Nodes.Names.Where(name => name.StartsWith(kind + "_")).Order());
        for (int number = 0; number < count; number++)
        {
            Resources.Need<Sprite>("Icons/" + string.Format(shop, number));
            // Texts use two digits but shop pictures do not: piece 9 of the heads has the picture
            // head_9 and the text items/head_09.
            string text = $"items/{kind}_{number:00}";
            Assert.NotEqual(text, Texts.Get(text));
        }
    }

    [Fact]
    public void Every_celebration_is_a_state_with_a_picture_and_a_text()
    {
        var states = Resources.Need<AnimatorController>("Match/footballer").States.Select(state => state.Name).ToHashSet();
        string[] cheers = Resources.Need<TextFile>("ItemLists/cheers").Lines;

        Assert.Equal(24, cheers.Length);
        Assert.All(cheers, cheer => Assert.Contains(cheer, states));
        for (int number = 1; number < cheers.Length; number++)
        {
            Resources.Need<Sprite>($"Icons/cheer/cheer_{number}");
            Assert.NotEqual($"items/cheer_{number - 1:00}", Texts.Get($"items/cheer_{number - 1:00}"));
        }
    }

    /// <summary>
    /// Two to fifteen letters or hyphens. A space is not allowed, so two words on one line fail, as
    /// does an empty line.
    /// </summary>
    [Fact]
    public void The_words_for_new_names_stand_one_a_line() =>
        Assert.All([.. RandomNameHelper.nouns, .. RandomNameHelper.adjectives], word => Assert.Matches("^[A-Za-z-]{2,15}$", word));

    [Fact]
    public void Every_stadium_has_light_grass_and_a_picture()
    {
        // The order matters: the position is the number of the stadium's pictures, from 0 for
        // EstadioMediodia to 4 for EstadioNieve.
        string[] names = ["EstadioMediodia", "EstadioTarde", "EstadioNoche", "EstadioNocheLlueve", "EstadioNieve"];
        for (int number = 0; number < names.Length; number++)
        {
            var file = Resources.Need<TextFile>("Stadiums/" + names[number]);
            // The result is not used; reading the light settings without an exception is the
            // check.
            Mood.Read(file);
            // The name of the grass picture stands in the stadium's own file, and GetProperty
            // throws if the entry is missing.
            Resources.Need<Texture>(JsonDocument.Parse(file.Text).RootElement.GetProperty("pitch").GetString()!);
            Resources.Need<Sprite>($"Icons/stadium/stadiums_{number}");
            Resources.Need<Sprite>($"Icons/stadiums/stadiums_{number}");
        }
    }

    [Theory]
    [InlineData("Sound/match")]
    [InlineData("Sound/UISoundsManager")]
    public void Every_key_has_sounds_in_both_languages(string table)
    {
        // JsonDocument rejects comments unless told to skip them, and these tables may contain
        // some.
        var withComments = new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip };
        var rows = JsonDocument.Parse(Resources.Need<TextFile>(table).Text, withComments).RootElement.GetProperty("rows").EnumerateArray().ToList();

        // Without rows the loop below would check nothing and the test would pass.
        Assert.NotEmpty(rows);
        foreach (var clip in rows.SelectMany(row => row.GetProperty("clips").EnumerateArray()))
        {
            // A clip whose name lacks the language mark leads to the same file both times, so one
            // recording serves both languages.
            foreach (string language in new[] { "en", "es" })
                Assert.True(File.Exists(Path.Combine(folder, clip.GetString()!.Replace("{lang}", language) + ".ogg")), $"{clip} is missing.");
        }
    }

    /// <summary>
    /// Both numbers are inclusive: 0 and 14 ask for fifteen pictures. A path without a placeholder
    /// takes 0 and 0 and is asked for once. In "ball_0{0}" the zero is fixed, so number 10 is
    /// ball_010.
    /// </summary>
    [Theory]
    // Paths with the numbers of their variants, as code puts them together.
    [InlineData("Ball/Textures/ball_0{0}", 0, 14)]
    [InlineData("Icons/balls/balls_{0:00}", 0, 14)]
    [InlineData("DivisionImages/level_{0:00}", 0, 11)]
    [InlineData("AvatarUI/avatar icon {0}", 1, 13)]
    [InlineData("Icons/medals/medal{0:000}", 1, 14)]
    [InlineData("Icons/trophies/cup_{0}", 1, 3)]
    [InlineData("Icons/coins/coins_{0}", 1, 6)]
    [InlineData("Icons/drinks/drinks_{0}", 1, 6)]
    [InlineData("Icons/missions/goal", 0, 0)]
    [InlineData("Icons/missions/experience", 0, 0)]
    [InlineData("Icons/missions/power_tackle", 0, 0)]
    [InlineData("Icons/missions/shop", 0, 0)]
    [InlineData("Icons/power_speed", 0, 0)]
    [InlineData("Icons/power_bar", 0, 0)]
    [InlineData("Icons/power_tackle", 0, 0)]
    [InlineData("Icons/power_double_goal", 0, 0)]
    [InlineData("Icons/power_super_shoot", 0, 0)]
    [InlineData("Icons/star_full", 0, 0)]
    [InlineData("Kits/keeper_gloves", 0, 0)]
    [InlineData("Kits/keeper_sleeves", 0, 0)]
    [InlineData("Kits/referee_black", 0, 0)]
    [InlineData("Kits/referee_yellow", 0, 0)]
    [InlineData("Logo/badge", 0, 0)]
    [InlineData("Logo/loading", 0, 0)]
    [InlineData("Ground/grass-detail", 0, 0)]
    public void Every_numbered_picture_is_there(string path, int first, int last) =>
        Assert.All(Enumerable.Range(first, last - first + 1), number => Resources.Need<Sprite>(string.Format(path, number)));

    /// <summary>
    /// Malformed text makes Parse throw, which fails the test with the parser's message. False is
    /// left for valid JSON that is only a bare value, such as 5. Comments and trailing commas are
    /// accepted.
    /// </summary>
    private static bool IsJson(string text)
    {
        using var document = JsonDocument.Parse(text, new JsonDocumentOptions { CommentHandling = JsonCommentHandling.Skip, AllowTrailingCommas = true });
        return document.RootElement.ValueKind is JsonValueKind.Object or JsonValueKind.Array;
    }
}
