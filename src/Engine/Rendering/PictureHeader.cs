using System.Buffers.Binary;

namespace Sevens.Engine;

/// <summary>Reads the size of a PNG or JPG image from its header, without decoding it. Layout needs it even when headless.</summary>
internal static class PictureHeader
{
    public static (int Width, int Height) ReadSize(ResourceFile file)
    {
        using var stream = file.Open();
        Span<byte> start = stackalloc byte[24];
        stream.ReadExactly(start);
        if (start[0] == 0x89)
            return (BinaryPrimitives.ReadInt32BigEndian(start[16..]), BinaryPrimitives.ReadInt32BigEndian(start[20..]));
        if (start[0] == 0xff && start[1] == 0xd8)
            return ReadJpgSize(stream);
        throw new InvalidDataException($"\"{file.Path}\" is neither a PNG nor a JPG picture.");
    }

    // Skips segments until the start-of-frame marker, which holds the size.
    private static (int Width, int Height) ReadJpgSize(Stream stream)
    {
        stream.Position = 2;
        Span<byte> head = stackalloc byte[9];
        while (true)
        {
            stream.ReadExactly(head);
            int kind = head[1];
            if (kind is >= 0xc0 and <= 0xcf and not (0xc4 or 0xc8 or 0xcc))
                return (BinaryPrimitives.ReadUInt16BigEndian(head[7..]), BinaryPrimitives.ReadUInt16BigEndian(head[5..]));
            stream.Position += BinaryPrimitives.ReadUInt16BigEndian(head[2..]) - 7;
        }
    }
}
