namespace Sevens.Engine;

/// <summary>How the friction or bounciness of two materials is combined. If their modes differ, the later one in this list wins.</summary>
public enum Combine { Average, Minimum, Multiply, Maximum }
