namespace Sevens.Desktop;

/// <summary>The game cannot start: the computer lacks something, or another game holds its data. The message is for the player.</summary>
public class CannotStartException(string message) : Exception(message);

public sealed class ScreenMissingException(string message) : CannotStartException(message);
