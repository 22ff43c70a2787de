using Sevens.Measure;

// Measures the budgets whose names begin with one of the given words, or all of them, and prints a line for each.
// Nothing fails here: whether a figure is good on this machine is for people to judge.
var budgets = typeof(IBudget).Assembly.GetTypes()
    .Where(type => type.IsClass && !type.IsAbstract && type.IsAssignableTo(typeof(IBudget)))
    .Select(type => (IBudget)Activator.CreateInstance(type)!)
    .OrderBy(budget => budget.Name, StringComparer.Ordinal)
    .ToList();

var wanted = args.Length == 0 ? budgets : budgets.FindAll(budget => args.Any(name => budget.Name.StartsWith(name, StringComparison.OrdinalIgnoreCase)));
foreach (var budget in wanted)
    Console.WriteLine($"{budget.Name} {budget.Measure()} (budget {budget.Limit})");

if (wanted.Count > 0)
    return 0;
Console.Error.WriteLine($"No budget has such a name. There are: {string.Join(", ", budgets.Select(budget => budget.Name))}.");
return 1;
