namespace Sevens.Desktop;

/// <summary>The computer lacks something that the game cannot do without. The message is for the player.</summary>
public class DeviceMissingException(string message) : Exception(message);

public sealed class ScreenMissingException(string message) : DeviceMissingException(message);
