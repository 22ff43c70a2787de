namespace Sevens.Engine;

/// <summary>Movements of one skeleton, baked to 30 poses a second.</summary>
public sealed class ClipSet
{
    public static ClipSet Load(ResourceFile file) => throw new NotImplementedException();
}
