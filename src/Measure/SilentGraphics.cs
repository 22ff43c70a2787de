using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using Silk.NET.OpenGL;

namespace Sevens.Measure;

/// <summary>A null OpenGL driver: every call does nothing and succeeds, so that only the game's own work is timed.</summary>
internal static unsafe class SilentGraphics
{
    private static readonly nint name = Marshal.StringToHGlobalAnsi("nothing");

    public static GL Make() => GL.GetApi(static function => function switch
    {
        "glGetString" => (nint)(delegate* unmanaged[Cdecl]<uint, nint>)&TellName,
        "glGetIntegerv" => (nint)(delegate* unmanaged[Cdecl]<uint, int*, void>)&TellNumber,
        "glGetShaderiv" or "glGetProgramiv" => (nint)(delegate* unmanaged[Cdecl]<uint, uint, int*, void>)&Agree,
        _ => (nint)(delegate* unmanaged[Cdecl]<nint>)&NameTheFirst,
    });

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint TellName(uint what) => name;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void TellNumber(uint what, int* number) => *number = 4;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static void Agree(uint it, uint what, int* answer) => *answer = 1;

    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static nint NameTheFirst() => 1; // serves as the id of any created object
}
