using System.Runtime.InteropServices;

namespace Sevens.Desktop;

/// <summary>
/// Returns freed memory to the operating system; otherwise the process stays at its peak size. Covers the managed heap and, on
/// Linux with glibc, the native heap that decoders and the graphics driver use.
/// </summary>
internal static unsafe class ProcessMemory
{
    /// <summary>The "mallopt" parameter M_MMAP_THRESHOLD: blocks from this size up are mapped separately.</summary>
    private const int MapThreshold = -3;

    private const int LargeBlock = 2 << 20;

    /// <summary>
    /// Makes malloc release large blocks as soon as they are freed. Otherwise every thread that has decoded an image keeps that
    /// much memory.
    /// </summary>
    public static void KeepNoLargeBlocks()
    {
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)Find("mallopt");
        if (set != null)
            set(MapThreshold, LargeBlock);
    }

    /// <summary>Runs a full garbage collection and trims the native heap. Takes as long as several frames.</summary>
    public static void GiveBack()
    {
        GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, blocking: true, compacting: true);
        var trim = (delegate* unmanaged[Cdecl]<nuint, int>)Find("malloc_trim");
        if (trim != null)
            trim(0);
    }

    private static nint Find(string function) =>
        OperatingSystem.IsLinux() && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out nint found) ? found : 0;
}
