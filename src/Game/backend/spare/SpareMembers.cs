namespace Sevens.Backend;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class KvHttpHelper
{
    /// <summary>A GET request.</summary>
    /// <param name="timeout">Real seconds; negative for none.</param>
    public static void SingleRequest(string url, Action<Request> requestCompleteCallback, float timeout)
    {
        var helper = Make();
        helper.StartRoutine(helper.DoSingleRequest(Http.Get(url, owner: helper, timeout: Limit(timeout)), requestCompleteCallback));
    }
}
