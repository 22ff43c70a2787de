namespace Sevens.Appearance;

/// <summary>
/// Finds out whether the graphics device can fetch textures in vertex programs (VTF). Only OpenGL ES 2 devices may lack that; on them it
/// renders one pixel with the camera below it, which sees a test object that comes out dark when the fetch works.
/// </summary>
public sealed class VTFTester : Component
{
    public const string OpenGLES2 = "OpenGLES2";

    /// <summary>The desktop renderer always asks for a core profile.</summary>
    public string graphicsDeviceType = "OpenGLCore";

    private bool? supportsVTF;

    /// <summary>Runs the test on the first call.</summary>
    public bool SupportsVTF() => supportsVTF ??= Initialize();

    protected override void OnFirstFrame() => SupportsVTF();

    private bool Initialize()
    {
        BackLogger.Log("graphicsDeviceType: " + graphicsDeviceType);
        if (graphicsDeviceType != OpenGLES2)
            return true;

        var camera = Object.GetBelow<Camera>(hidden: true)!;
        var picture = new Texture(1, 1);
        camera.Target = new Texture(1, 1);
        camera.Draw();
        picture.CopyFrom(camera.Target);
        camera.Target = null;
        byte[] pixel = picture.Pixels;
        bool isDark = pixel[0] < 128 && pixel[1] < 128 && pixel[2] < 128;
        BackLogger.Log($"pxColor: ({pixel[0]}, {pixel[1]}, {pixel[2]}) - supportsVTF: {isDark}");
        return isDark;
    }
}
