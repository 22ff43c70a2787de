namespace Sevens.Service;

/// <summary>A request type with its answer type, under the name that it has in a server's route: POST /v1/NAME.</summary>
public sealed record Operation(string Name, Type Request, Type Answer)
{
    private static readonly Dictionary<string, Operation> byName = typeof(IRequest).Assembly.GetTypes()
        .Where(type => type.IsClass && type.IsAssignableTo(typeof(IRequest)))
        .Select(type => new Operation(NameOf(type), type, type.GetInterface(typeof(IRequest<>).Name)!.GenericTypeArguments[0]))
        .ToDictionary(operation => operation.Name);

    public bool IsLogIn => Request.IsAssignableTo(typeof(ILogInRequest));

    public bool NeedsSession => !IsLogIn && Request != typeof(CreatePlayerRequest) && Request != typeof(GetServerInformationRequest);

    public static Operation? Named(string name) => byName.GetValueOrDefault(name);

    public static Operation Of(IRequest request) => byName[NameOf(request.GetType())];

    private static string NameOf(Type request) => request.Name[..^"Request".Length];
}
