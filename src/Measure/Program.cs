using Sevens.CommandLine;
using Sevens.Measure;

// Measures the budgets whose names begin with one of the given words, or all of them, and prints a line for each.
// Nothing fails here: whether a figure is good on this machine is for people to judge.
var budgets = typeof(IBudget).Assembly.GetTypes()
    .Where(type => type.IsClass && !type.IsAbstract && type.IsAssignableTo(typeof(IBudget)))
    .Select(type => (IBudget)Activator.CreateInstance(type)!)
    .OrderBy(budget => budget.Name, StringComparer.Ordinal)
    .ToList();

var wanted = new List<IBudget>();
var reader = new OptionReader("tools/measure", "Tells whether the game is still fast enough.");
reader.Words("budget", $"measures only those that begin so: {string.Join(", ", budgets.Select(budget => budget.Name))}", name =>
{
    var named = budgets.FindAll(budget => budget.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase));
    wanted.AddRange(named.Count > 0 ? named : throw new FormatException($"No budget is called \"{name}\". There are: {string.Join(", ", budgets.Select(budget => budget.Name))}."));
});
try
{
    if (!reader.Read(args))
        return 0;
}
catch (FormatException fault)
{
    Console.Error.WriteLine(fault.Message);
    return 1;
}

foreach (var budget in wanted.Count > 0 ? wanted.Distinct() : budgets)
    Console.WriteLine($"{budget.Name} {budget.Measure()} (budget {budget.Limit})");
return 0;
