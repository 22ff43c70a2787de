using System.Diagnostics;
using Sevens.Simulate;

namespace Sevens.Tests.Match;

/// <summary>Determinism: the same seed must give the same match, so that a fault can be reproduced.</summary>
public class RepeatabilityTests
{
    [Fact]
    public void The_same_seed_gives_the_same_match_in_every_process()
    {
        string[] words = ["--seed", "5", "--half", "40"];
        string here = ComputerMatch.Play(Options.Read(words)!, 5).Hash;

        using var other = Process.Start(new ProcessStartInfo("dotnet", [typeof(ComputerMatch).Assembly.Location, .. words]) { RedirectStandardOutput = true })!;
        Assert.Contains($"\"hash\":\"{here}\"", other.StandardOutput.ReadToEnd());
    }

    [Fact]
    public void A_match_leaves_little_for_the_collector() =>
        Assert.InRange(ComputerMatch.Play(Options.Read(["--half", "60"])!, 6).BytesPerStep, 0, 500);
}
