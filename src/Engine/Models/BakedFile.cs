using System.Runtime.InteropServices;

namespace Sevens.Engine;

/// <summary>
/// Binary format of baked models and clips. Arrays are stored in their memory layout, so loading is one copy each. Files start
/// with <c>Version</c>: raise it whenever this format or a stored type changes.
/// </summary>
internal static class BakedFile
{
    private const int Version = 0x53560001;

    public static BinaryReader Open(ResourceFile file)
    {
        var reader = new BinaryReader(new MemoryStream(file.ReadBytes()));
        if (reader.ReadInt32() != Version)
            throw new InvalidDataException($"\"{file.Path}\" was baked for another version of the game. Run art/build to bake it again.");
        return reader;
    }

    public static BinaryWriter Create(Stream to)
    {
        var writer = new BinaryWriter(to);
        writer.Write(Version);
        return writer;
    }

    public static T[] ReadArray<T>(this BinaryReader reader) where T : unmanaged
    {
        var rows = new T[reader.ReadInt32()];
        reader.BaseStream.ReadExactly(MemoryMarshal.AsBytes(rows.AsSpan()));
        return rows;
    }

    public static void WriteArray<T>(this BinaryWriter writer, T[] rows) where T : unmanaged
    {
        writer.Write(rows.Length);
        writer.Write(MemoryMarshal.AsBytes(rows.AsSpan()));
    }

    public static string[] ReadTexts(this BinaryReader reader)
    {
        var texts = new string[reader.ReadInt32()];
        for (int i = 0; i < texts.Length; i++)
            texts[i] = reader.ReadString();
        return texts;
    }

    public static void WriteTexts(this BinaryWriter writer, string[] texts)
    {
        writer.Write(texts.Length);
        foreach (string text in texts)
            writer.Write(text);
    }
}
