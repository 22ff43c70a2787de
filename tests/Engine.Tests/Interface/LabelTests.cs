/*
 * Checks how labels break, measure and shrink their texts, and how the texts follow the chosen
 * language. Say builds a label in a rectangle 100 high on the canvas that the constructor makes
 * after resetting the game; the tests then read the label's layout, whose lines are ranges of
 * signs that point back into the text. The later tests go through Texts, whose language and log
 * belong to the whole game, so they rely on that reset.
 */
namespace Sevens.EngineTests;

public sealed class LabelTests
{
    private readonly SceneObject screen;

    public LabelTests()
    {
        Game.Reset();
        screen = Canvas.Make("Screen").Object;
    }

    [Theory]
    // text, width of its rectangle -> its lines
    [InlineData("Łódź gra dziś", 130, "Łódź gra|dziś")]
    [InlineData("Łódź gra dziś", 1000, "Łódź gra dziś")]
    [InlineData("À l’été\nGrößte Überraschung", 160, "À l’été|Größte|Überraschung")] // a word that is too long stays whole
    [InlineData("Un garçon\u00a0! Oui", 120, "Un|garçon\u00a0!|Oui")] // no break at the no-break space before French punctuation
    [InlineData("I <3 <color=tomato>red</color> <size=20>small</size>", 1000, "I <3 red small")] // tags are hidden, but "<3" is no tag
    public void Texts_break_between_words(string text, float width, string expected)
    {
        var layout = Say(text, width, wraps: true).Layout;

        // A line runs from Start up to but not including End, counted in signs, and a sign's Index
        // is its place in the text. Tags have no signs and so drop out; TrimEnd removes the space
        // at which the line was broken.
        var lines = layout.Lines.Select(line => string.Concat(Enumerable.Range(line.Start, line.End - line.Start).Select(i => text[layout.Signs[i].Index])).TrimEnd());
        Assert.Equal(expected, string.Join('|', lines));
        // Only a line of fewer than 13 signs may be wider than its rectangle, which lets the 12
        // letters of "Überraschung" stick out of 160.
        Assert.All(layout.Lines, line => Assert.True(line.Width <= width || line.End - line.Start < 13));
    }

    [Fact]
    public void Accents_take_no_room_and_capitals_stand_in_the_middle()
    {
        Assert.Equal(Say("aeoucAEOUC").TextSize, Say("áèôüçÁÈÔÜÇ").TextSize, (a, b) => Vector2.Distance(a, b) < 1); // kerning differs a little

        var label = Say("H");
        var sign = label.Layout.Signs[0];
        float baseline = label.StartOf(label.Layout.Lines[0]).Y - sign.Y;
        // The rectangle is 100 high, so its middle is at 50 and the baseline lies half a capital's
        // height below it: capitals 28 high would reach from 36 to 64.
        Assert.Equal(50 - label.Font.CapHeight * label.Size / 2, baseline, 0.01f);
    }

    [Fact]
    public void A_text_that_is_too_wide_shrinks_but_stays_readable()
    {
        var label = Say("Herausforderungen", 230, shrinks: true);
        // The lower bound matters as well: the text may shrink only as far as it must to fill the
        // 230.
        Assert.InRange(label.TextSize.X, 225, 230.01f);

        label.Text += " und Überraschungen";
        // The longer text would need a smaller size still to fit, but shrinking ends at 28 and the
        // text may stick out.
        Assert.Equal(28, label.Layout.Signs[0].Size);
    }

    [Fact]
    public void The_fonts_have_every_letter_of_every_language()
    {
        // Collects the gaps first, so that a failure lists them together; the set keeps a letter
        // that occurs often from being reported more than once per font and language.
        var missing = new HashSet<string>();
        foreach (string font in (string[])["Fonts/shout", "Fonts/talk"])
        {
            foreach (string language in Texts.Languages)
            {
                foreach (var letter in Resources.Need<TextFile>("Texts/" + language).Text.EnumerateRunes())
                {
                    // Control characters such as line breaks need no glyph, and glyph 0 is the one
                    // a font shows for letters it lacks.
                    if (letter.Value >= ' ' && Resources.Need<Font>(font).GlyphOf(letter) == 0)
                        missing.Add($"{font} lacks {letter} ({language})");
                }
            }
        }

        Assert.Empty(missing);
    }

    [Fact]
    public void Labels_follow_the_language_and_their_rows_with_them()
    {
        int told = 0;
        Texts.LanguageChanged += () => told++;
        var list = Flat.Box(screen, "List", 0, 0, 150, 300);
        list.Add<VerticalGroup>();
        var label = new SceneObject("Rounds", list).Add<Label>(label =>
        {
            label.FitsText = true;
            label.Wraps = true;
        });
        label.Say("league/match day", "3", "14");
        var below = Flat.Box(list, "Below");
        // Reading the position lays out the list with the English text, which needs more height in
        // 150 units than the "1" set at the end; the row below must move by the difference.
        float before = below.Transform.Position.Y;
        Assert.Equal("Match day 3 of 14", label.Text);

        Texts.Language = "de";
        // Choosing the same language again must not raise the event a second time, which the count
        // of 1 below proves.
        Texts.Language = "de";

        Assert.Equal(1, told);
        Assert.Equal("Spieltag 3 von 14", label.Text);
        // Texts.Get returns the pattern with its gaps; the label's Say has put 3 and 14 into them.
        Assert.Equal("Spieltag {0} von {1}", Texts.Get("league/match day"));
        Assert.Equal("de", Preferences.GetText(Texts.LanguageKey, "de"));
        label.Text = "1";
        Assert.NotEqual(before, below.Transform.Position.Y);
    }

    [Fact]
    public void A_key_without_a_text_shows_itself_and_is_logged_once()
    {
        Assert.Equal("no such key", Texts.Get("no such key"));
        Texts.Get("no such key");

        Assert.Single(((HeadlessPlatform)Game.Current.Platform).LogLines, line => line.Contains("no such key"));
    }

    private Label Say(string text, float width = 1000, bool wraps = false, bool shrinks = false)
    {
        var label = Flat.Box(screen, "Label", 0, 0, width, 100).Add<Label>();
        label.Wraps = wraps;
        label.Shrinks = shrinks;
        label.Text = text;
        return label;
    }
}
