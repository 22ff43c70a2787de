namespace Sevens.Server;

/// <summary>The server cannot start. The message is one line for whoever hosts it, and never holds the connection string.</summary>
public sealed class CannotServeException(string message) : Exception(message);
