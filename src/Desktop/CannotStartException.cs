namespace Sevens.Desktop;

/// <summary>
/// The game cannot start: the computer lacks something, or another instance has locked the data folder. The message is shown to
/// the player.
/// </summary>
public class CannotStartException(string message) : Exception(message);

public sealed class ScreenMissingException(string message) : CannotStartException(message);
