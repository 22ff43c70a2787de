namespace Sevens.Engine;

/// <summary>Gamepad family; selects the button glyphs in prompts.</summary>
public enum PadKind { Other, XInput, DualShock }
