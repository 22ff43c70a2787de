namespace Sevens.Match;

/// <summary>Unused: throw-ins wait in <see cref="GameManagerState_OutOfBounds"/>.</summary>
public class GameManagerState_Lateral : GameManagerState;
