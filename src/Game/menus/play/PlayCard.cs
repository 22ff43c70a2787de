namespace Sevens.Menus;

/// <summary>One kind of match on the page "Play".</summary>
/// <param name="Name">The name of its button in the screen file.</param>
/// <param name="Mode">The game mode that turning to the card sets.</param>
/// <param name="Event">Raised when the card is turned to; the announcer names some of them.</param>
/// <param name="Ground">The colour of the ground behind the page.</param>
public sealed record PlayCard(string Name, matchData.GameMode Mode, string Event, string Ground, Action Open);
