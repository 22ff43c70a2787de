namespace Sevens.Presentation;

/// <summary>Marks a light of the stadium as daylight or floodlight. It has no behaviour.</summary>
public sealed class lightKv : Component
{
    public enum LightType { natural, artificial }

    public LightType lightType;
}
