/*
 * Checks three independent helpers: cutting a JSON array into the texts of its records, copying an
 * object graph, and writing the time left. The classes at the end serve the copy test, with a
 * shared reference, an array, an inherited private field and a delegate.
 */
namespace Sevens.Tests.App;

public class UtilitiesTests
{
    [Theory]
    [InlineData("\n")]
    [InlineData("\r\n")]
    public void A_list_gives_the_text_of_each_record_whatever_stands_in_it(string end)
    {
        // Brackets and bars inside strings must not end a record, as in the second one, whose id
        // is "]}".
        string[] records = ["{\"id\":\"a|b\",\"parts\":[{\"n\":1}]}", "{\"id\":\"]}\"}", "{}"];

        Assert.Equal(records, UtilsTools.ParseItemsJson($"{{\"array\":[{end}{string.Join("," + end, records)}{end}]}}{end}"));
        Assert.Throws<FormatException>(() => UtilsTools.ParseItemsJson(records[0]));
    }

    [Fact]
    public void A_copy_shares_nothing_with_the_original_but_what_it_shares_within_itself()
    {
        var leaf = new Leaf { name = "Ana", grid = new[,] { { new Leaf { name = "x" } } } };
        var tree = new Tree { left = leaf, right = leaf, changed = () => { } };

        var copy = tree.Copy()!;
        copy.left!.name = "Eva";
        copy.left.grid[0, 0].name = "y";

        // One leaf hangs on both sides of the tree, so its copy must be made once and used twice.
        Assert.Same(copy.left, copy.right);
        Assert.Equal(("Ana", "x", 7), (leaf.name, leaf.grid[0, 0].name, copy.Secret));
        Assert.Null(copy.changed);
    }

    [Theory]
    [InlineData("en", "1d 2h 3m |1d 02h 03m 04s|1D 2H 3M 4S")]
    [InlineData("fr", "1j 2h 3min |1j 02h 03min 04s|1J 2H 3MIN 4S")]
    public void Clocks_use_the_letters_of_the_language(string language, string clocks)
    {
        TestMenu.Start();
        Texts.Language = language;
        var left = new TimeSpan(1, 2, 3, 4);
        // Only the middle form pads to two digits: two hours become 2h, 02h and 2H.
        Assert.Equal(clocks, $"{TimeLeft.ToTheMinute(left)}|{TimeLeft.ToTheSecond(left)}|{TimeLeft.InCapitals(left)}");
    }

    private class Trunk
    {
        /// <summary>
        /// Being private to the base class, it is reached only by a copy that looks beyond Tree's
        /// own fields.
        /// </summary>
        private readonly int[] secret = [7];

        public int Secret => secret[0];
    }

    private sealed class Tree : Trunk
    {
        public Leaf? left, right;
        public Action? changed;
    }

    private sealed class Leaf
    {
        public string name = "";
        public Leaf[,] grid = new Leaf[0, 0];
    }
}
