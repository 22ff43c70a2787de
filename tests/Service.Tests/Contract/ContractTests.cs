using System.Reflection;

namespace Sevens.ServiceTests;

/// <summary>Runs every case of <see cref="Contract"/> against every kind of backend.</summary>
public sealed class ContractTests
{
    public static TheoryData<string> Cases =>
        [.. typeof(Contract).GetMethods(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly).Select(method => method.Name)];

    [Theory, MemberData(nameof(Cases))]
    public async Task Embedded(string name)
    {
        await using var bench = new Bench();
        await Run(name, bench, bench.InMemory());
    }

    [Theory, MemberData(nameof(Cases))]
    public async Task Server_on_SQLite(string name)
    {
        await using var bench = new Bench();
        await Run(name, bench, await bench.OverHttp());
    }

    [PostgresTheory, MemberData(nameof(Cases))]
    public async Task Server_on_PostgreSQL(string name)
    {
        await using var bench = new Bench(onPostgres: true);
        await Run(name, bench, await bench.OverHttp());
    }

    private static async Task Run(string name, Bench bench, IBackendService service)
    {
        var nobody = new Caller(service);
        await (Task)typeof(Contract).GetMethod(name)!.Invoke(new Contract(bench, nobody, await nobody.NewPlayer("Ana"), await nobody.NewPlayer("Bo")), null)!;
    }
}
