namespace Sevens.Players;

/// <summary>No buttons: the states decide for the men that hold it.</summary>
public sealed class Input_AI : GameInput;
