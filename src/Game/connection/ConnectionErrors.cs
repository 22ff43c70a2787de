namespace Sevens.Connection;

/// <summary>How the connection's classes tell errors of the backend apart, and log them.</summary>
internal static class ConnectionErrors
{
    public const string OtherError = "Error other than no internet";

    public static bool ThereIsNoInternet(string? description) => description == "A connection could not be established.";

    public static bool IsLostConnection(this KvError error) => ThereIsNoInternet(error.ErrorDescription);

    /// <summary>Logs the description behind the prefix, then the error's data.</summary>
    public static void Report(this KvError error, string prefix)
    {
        BackLogger.Log(prefix + error.ErrorDescription);
        if (error.ErrorData != "")
            BackLogger.Log(error.ErrorData);
    }
}
