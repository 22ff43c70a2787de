namespace Sevens.Competitions;

/// <summary>One GET request to the ranking or the guest profile service. Without an address of its own, our backend answers in its place.</summary>
public sealed class WebServiceCall
{
    /// <summary>Real seconds.</summary>
    private const float TimeOut = 10;

    private bool isDone;

    /// <summary>Sends the request.</summary>
    /// <param name="root">The service's address from the settings; "http://" may be left out.</param>
    public WebServiceCall(string root, string pathAndQuery)
    {
        if (root == "")
        {
            TavrelBack.Instance.CallWebService(pathAndQuery, text => Finish(text, null), error => Finish("", error.ErrorDescription));
            return;
        }

        string address = $"{(root.Contains("://") ? "" : "http://")}{root.TrimEnd('/')}/{pathAndQuery.TrimStart('/')}";
        Http.Get(address, request => Finish(request.Body, request.Error), timeout: TimeOut);
    }

    /// <summary>The reply; empty after an error, because an error page must not be parsed as data.</summary>
    public string Text { get; private set; } = "";

    public string? Error { get; private set; }

    public Wait UntilDone => Wait.Until(() => isDone);

    /// <summary>Logs the error, if there was one, behind this text.</summary>
    public void LogError(string prefix)
    {
        if (Error != null)
            Log.Info(prefix + Error);
    }

    private void Finish(string text, string? error)
    {
        Text = error == null ? text : "";
        Error = error;
        isDone = true;
    }

    /// <summary>The signature of a request: the MD5 of the sender's identity and the salt.</summary>
    public static string Md5Sum(string identity) => Ciphers.Md5(identity + ServiceSettings.Current.webServiceSalt);
}
