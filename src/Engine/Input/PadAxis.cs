namespace Sevens.Engine;

/// <summary>Right and up are positive. Triggers go from 0 to 1.</summary>
public enum PadAxis { LeftX, LeftY, RightX, RightY, LeftTrigger, RightTrigger }
