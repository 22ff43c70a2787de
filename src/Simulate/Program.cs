using System.Text.Json;
using Sevens.Simulate;

Wishes wishes;
try
{
    wishes = Wishes.Read(args);
}
catch (FormatException fault)
{
    Console.Error.WriteLine(fault.Message + "\n\n" + Wishes.Help);
    return 1;
}

var format = new JsonSerializerOptions { PropertyNamingPolicy = JsonNamingPolicy.CamelCase };
var summary = new Summary();
for (int i = 0; i < wishes.Matches; i++)
{
    var report = ComputerMatch.Play(wishes, wishes.Seed + (ulong)i);
    Console.WriteLine(JsonSerializer.Serialize(report, format));
    summary.Add(report);
}

// Not among the lines of JSON, which other programs read.
Console.Error.WriteLine(summary);
return summary.Broken.Any() ? 1 : 0;
