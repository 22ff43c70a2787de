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
for (int i = 0; i < wishes.Matches; i++)
    Console.WriteLine(JsonSerializer.Serialize(ComputerMatch.Play(wishes, wishes.Seed + (ulong)i), format));
return 0;
