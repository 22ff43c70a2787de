namespace Sevens.Engine;

/// <summary>Decides the signs on the buttons that players are shown.</summary>
public enum PadKind { Other, XInput, DualShock }
