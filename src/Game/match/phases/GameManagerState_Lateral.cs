namespace Sevens.Match;

/// <summary>A throw-in as a phase of its own. Nobody asks for it: throw-ins wait in <see cref="GameManagerState_OutOfBounds"/>.</summary>
public class GameManagerState_Lateral : GameManagerState;
