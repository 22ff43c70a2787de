using System.Runtime.InteropServices;

namespace Sevens.Desktop;

/// <summary>
/// Memory that was freed stays with the process, which would keep as much as its hungriest moment took. There are two heaps: the collector's,
/// and the C library's, where decoders and the graphics driver work. Only the usual C library of Linux has to be told anything, and can be.
/// </summary>
internal static unsafe class ProcessMemory
{
    /// <summary>For "mallopt": the size from which a block is asked of the system by itself.</summary>
    private const int MapThreshold = -3;

    private const int LargeBlock = 2 << 20;

    /// <summary>From now on large blocks go back as soon as they are free. Each thread that has ever decoded a picture would else keep the room for it.</summary>
    public static void KeepNoLargeBlocks()
    {
        var set = (delegate* unmanaged[Cdecl]<int, int, int>)Find("mallopt");
        if (set != null)
            set(MapThreshold, LargeBlock);
    }

    /// <summary>Hands all that is free back to the system. It takes as long as several frames.</summary>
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
