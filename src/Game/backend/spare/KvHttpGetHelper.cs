namespace Sevens.Backend;

/// <summary>One GET request without a time-out, which logs its error or its body.</summary>
public sealed class KvHttpGetHelper : Component
{
    public static void SingleGetRequest(string url, Action<Request> callback)
    {
        var helper = new SceneObject(nameof(KvHttpGetHelper)).Add<KvHttpGetHelper>();
        Http.Get(url, request =>
        {
            Log.Info(request.Error ?? request.Body);
            helper.Object.Destroy();
            callback(request);
        }, helper);
    }
}
