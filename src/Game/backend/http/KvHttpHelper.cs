namespace Sevens.Backend;

/// <summary>
/// Runs one plain HTTP request on a throw-away object of the current scene. The callback gets the finished request, also after an error
/// or a time-out, and is never called when the scene has been left by then.
/// </summary>
public sealed partial class KvHttpHelper : Component
{
    /// <summary>A POST request.</summary>
    /// <param name="timeout">Real seconds; negative for none.</param>
    public static void SingleRequest(
        string url, byte[] postData, IReadOnlyDictionary<string, string>? headers, Action<Request> requestCompleteCallback, float timeout)
    {
        var helper = Make();
        helper.StartRoutine(
            helper.DoSingleRequest(Http.Post(url, postData, owner: helper, timeout: Limit(timeout), headers: headers), requestCompleteCallback));
    }

    /// <summary>Waits for the request, which carries its own time-out.</summary>
    public IEnumerator<Wait> DoSingleRequest(Request request, Action<Request> requestCompleteCallback)
    {
        yield return Wait.For(request);
        Object.Destroy();
        requestCompleteCallback(request);
    }

    private static KvHttpHelper Make() => new SceneObject(nameof(KvHttpHelper)).Add<KvHttpHelper>();

    private static float? Limit(float timeout) => timeout < 0 ? null : timeout;
}
