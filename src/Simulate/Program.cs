/*
 * Reads the options, then plays either Wanderer runs or computer matches, and prints each result
 * as a line of JSON as soon as it is there.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Sevens.Simulate;

Options? options;
try
{
    options = Options.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

if (options == null)
    return 0;

var format = new JsonSerializerOptions { PropertyNamingPolicy = JsonNamingPolicy.CamelCase, Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };
if (options.Wander > 0)
{
    int faults = 0;
    for (int i = 0; i < options.Runs; i++)
    {
        // Seed 10 with three runs gives the seeds 10, 11 and 12.
        var run = Wanderer.Run(options, options.Seed + (ulong)i);
        Console.WriteLine(JsonSerializer.Serialize(run, format));
        faults += run.Faults.Count;
    }

    return faults > 0 ? 1 : 0;
}

var summary = new Summary();
for (int i = 0; i < options.Matches; i++)
{
    var report = ComputerMatch.Play(options, options.Seed + (ulong)i);
    Console.WriteLine(JsonSerializer.Serialize(report, format));
    summary.Add(report);
}

// The summary goes to stderr, so that stdout is pure JSON lines.
Console.Error.WriteLine(summary);
// The exit code tells a calling script whether the summary found anything broken.
return summary.Broken.Any() ? 1 : 0;
