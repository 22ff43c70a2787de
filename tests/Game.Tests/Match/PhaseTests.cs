namespace Sevens.Tests.Match;

/// <summary>The course of a match: from the first whistle to the last.</summary>
public class PhaseTests
{
    [Theory]
    [InlineData(1)]
    [InlineData(1.3f)]
    public void A_match_opens_in_the_same_rhythm_at_any_time_scale(float timeScale)
    {
        var match = TestMatch.Load();
        match.Manager.stadium = new ScriptableStadium { name = "EstadioNieve" };
        Time.Scale = timeScale;
        for (int frame = 0; frame < 600; frame++)
            Game.AdvanceFrame(1 / 60f);

        string[] opening = ["welcome", "startGame", "match start", "kickOff", "weatherSnow"];
        var told = match.Events.Where(told => opening.Contains(told.Name)).ToList();
        Assert.Equal(opening, told.Select(told => told.Name));
        float[] gaps = [2, 0.8f, 0, 1.5f];
        for (int i = 0; i < gaps.Length; i++)
            Assert.InRange(told[i + 1].Time - told[i].Time, gaps[i] - 0.001f, gaps[i] + 0.25f);
    }
}
