namespace Sevens.Players;

/// <summary>The AI's input. It is empty: the states make the AI's decisions.</summary>
public sealed class Input_AI : GameInput;
