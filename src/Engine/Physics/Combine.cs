namespace Sevens.Engine;

/// <summary>How two materials agree; the stronger rule of the two wins, and later ones are stronger.</summary>
public enum Combine { Average, Minimum, Multiply, Maximum }
