using Sevens.Service;

namespace Sevens.Tests.Backend;

/// <summary>The real rules in memory, except for the requests that a test answers itself. Becomes the backend of the running game.</summary>
internal sealed class ScriptedService : IBackendService
{
    private readonly BackendRules rules;
    private readonly Func<IRequest, string?, object?> script;

    /// <param name="script">Gets request and session; returns an answer record, a <see cref="ServiceError"/>, or null for the rules' own answer.</param>
    public ScriptedService(Func<IRequest, string?, object?> script)
    {
        var settings = RuleSettings.FromContent(Game.Current.Platform.ContentFolder!);
        rules = EmbeddedBackend.OpenInMemory(settings with
        {
            Clock = () => Time.UtcNow,
            Config = settings.Config with { Limits = settings.Config.Limits with { PasswordRounds = 1000 } },
        });
        this.script = script;
        TavrelBack.Instance.hubline = this;
    }

    public Task<Reply> Send(IRequest request, string? session, CancellationToken cancel = default) => script(request, session) switch
    {
        null => rules.Send(request, session, cancel),
        ServiceError error => Task.FromResult<Reply>(error),
        var answer => Task.FromResult(new Reply(answer, null)),
    };
}
