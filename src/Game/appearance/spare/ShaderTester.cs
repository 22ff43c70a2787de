namespace Sevens.Appearance;

/// <summary>Stores the <see cref="VTFTester"/>'s answer for <see cref="ShaderUtils"/>, and switches one model to the fallback shader at once.</summary>
public sealed class ShaderTester : Component
{
    public SceneObject? character;

    public static ShaderTester AddTo(SceneObject holder)
    {
        holder.Add<VTFTester>();
        return holder.Add<ShaderTester>();
    }

    protected override void OnFirstFrame()
    {
        bool supportsVTF = Object.GetBelow<VTFTester>()!.SupportsVTF();
        BackLogger.Log("supportsVTF: " + supportsVTF);
        TavrelBack.Instance.SetDeviceSupportsVTF(supportsVTF);
        if (character != null)
            ShaderUtils.ChangeShaderIfNeeded(character);
    }
}
