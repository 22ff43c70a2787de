using Silk.NET.OpenGL;

namespace Sevens.Desktop;

/// <summary>Detects software rendering (no GPU), where the renderer lowers shadow and filtering quality.</summary>
internal static class SoftwareDevice
{
    private static readonly string[] names = ["llvmpipe", "softpipe", "SwiftShader", "Software", "GDI Generic"];

    private static GL? asked;
    private static bool answer;

    public static bool Is(GL gl)
    {
        if (asked != gl)
        {
            asked = gl;
            answer = Array.Exists(names, name => gl.GetStringS(StringName.Renderer).Contains(name, StringComparison.OrdinalIgnoreCase));
        }

        return answer;
    }
}
