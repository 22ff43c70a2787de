/*
 * Checks how JsonRecord turns objects into JSON and back, with the nested classes below as
 * samples. Write and Read are compared as whole texts, Overwrite is tried on a record that already
 * has values, and a strict Overwrite must refuse a broken text without touching the record. The
 * last test reads the engine's own value types from their short notations.
 */
namespace Sevens.EngineTests.Storage;

public class JsonRecordTests
{
    [Fact]
    public void A_record_is_written_with_its_fields_in_order_and_reads_back()
    {
        var record = new Save
        {
            coins = 1500, xp = 2, precision = 0.1f, name = "Señor \"7\"\n😀", state = State.owned, look = new Look { hair = [3, 4] },
            states = { ["cheer_1"] = State.toBuy }, day = new DateTime(2026, 1, 2, 3, 4, 5, DateTimeKind.Utc), Rank = 7,
        };

        string json = JsonRecord.Write(record);

        // Fields come first in the order of their declaration, then the settable property Rank;
        // the constant Version and the computed Level are left out. Enum values are written as
        // numbers, so owned becomes 1.
        Assert.Equal("""{"coins":1500,"xp":2.0,"precision":0.1,"name":"Señor \"7\"\n😀","missing":null,"state":1,"look":{"hair":[3,4],"skin":0},"states":{"cheer_1":0},"day":"2026-01-02T03:04:05Z","Rank":7}""", json);
        // A null text is read as an empty one, and missing is the only null here, so the second
        // writing differs in that place alone.
        Assert.Equal(json.Replace("null", "\"\""), JsonRecord.Write(JsonRecord.Read<Save>(json)));
    }

    [Theory]
    // the text -> what it changes in a record with 5 coins, the name "Ana", hair 1 and skin 2
    [InlineData("""{"name":null,"unknown":[1,{}]}""", 5, "", 1, 2)]
    [InlineData("""{"look":{"skin":9},"coins":6}""", 6, "Ana", 1, 9)]
    [InlineData("""{"look":{"hair":[8]},"coins":null}""", 5, "Ana", 8, 2)]
    [InlineData("", 5, "Ana", 1, 2)]
    public void Overwriting_replaces_what_the_text_has(string json, int coins, string name, int hair, int skin)
    {
        var record = new Save { coins = 5, name = "Ana", look = new Look { hair = [1], skin = 2 } };

        // Nested objects are merged, so skin 9 alone keeps hair 1. A null clears the name but
        // leaves the number coins at 5, and an empty text changes nothing.
        JsonRecord.Overwrite(record, json);

        Assert.Equal((coins, name, hair, skin), (record.coins, record.name, record.look!.hair[0], record.look.skin));
    }

    [Theory]
    [InlineData("""{"coins":6,"name":"B""", "save is broken in line 1 at letter")]
    [InlineData("""{"coins":6,"look":{"skin":"light"}}""", "save: \"look.skin\" should be a number (Int32), not this text.")]
    [InlineData("""{"coins":6,"look":{"hair":[1,2.5]}}""", "save: \"look.hair[1]\" should be a number (Int32), not this number.")]
    [InlineData("""{"coins":6,"nmae":"B"}""", "save: \"nmae\": Save has no such field.")]
    public void Broken_texts_say_where_and_change_nothing(string json, string message)
    {
        var record = new Save { coins = 5 };

        var exception = Assert.Throws<FormatException>(() => JsonRecord.Overwrite(record, json, "save", strict: true));

        Assert.StartsWith(message, exception.Message);
        // The texts start with a valid 6 for coins, which must not have been applied before the
        // error further on was found.
        Assert.Equal(5, record.coins);
    }

    [Fact]
    public void Tables_may_hold_curves_places_colours_and_names_of_values()
    {
        // One curve with two points, (0, 0) and (1, 6), gives 3 at 0.5. Comments and trailing
        // commas are accepted, and a State may be given by name although Write puts out its
        // number.
        var table = JsonRecord.Read<Table>("""
            {
              "curve": [[[0, 0], [1, 6]]], // a comment
              "range": [[24, 34]], "at": [1, 2, 3], "colors": ["#ff0000", "#0000ff80"], "state": "owned",
            }
            """);

        Assert.Equal((3f, new Vector2(24, 34), new Vector3(1, 2, 3), new Color(1, 0, 0), State.owned), (table.curve[0].At(0.5f), table.range[0], table.at, table.colors[0], table.state));
    }

    public enum State { toBuy, owned }

    public class Save
    {
        public const int Version = 3;

        public int coins;
        public float xp, precision;
        public string? name, missing;
        public State state;
        public Look? look;
        public Dictionary<string, State> states = [];
        public DateTime day;

        public int Rank { get; set; }
        public int Level => coins / 100;
    }

    public class Look
    {
        public List<int> hair = [];
        public int skin;
    }

    public class Table
    {
        public Curve[] curve = [];
        public List<Vector2> range = [];
        public Vector3 at;
        public Color[] colors = [];
        public State state;
    }
}
