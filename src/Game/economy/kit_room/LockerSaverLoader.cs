/*
 * Turns the locker's rows of states into the bytes of a save file and back. LoadData starts from a
 * locker of the wanted size, has Decode check and unpack the stored one, and copies over what
 * fits. SaveData replaces the whole file with what Encode writes record by record. The records
 * point to each other by id, and reader and writer share the class and member names.
 */
using System.Formats.Nrbf;

namespace Sevens.Economy;

/// <summary>
/// Reads and writes "locker.sav", an object graph in the binary format [MS-NRBF]. The decoder only parses records and creates
/// no objects, so a hostile file cannot run code.
/// </summary>
public static class LockerSaverLoader
{
    public const string FileName = "locker.sav";

    /// <summary>
    /// Changing one of these makes existing files fail the checks in ArrayIn. They are plain text,
    /// so renaming the C# classes does not alter the file.
    /// </summary>
    private const string RootClass = "LockerData", RootMember = "type", RowClass = "LockerData+Item", RowMember = "item";

    /// <summary>A few bytes can claim an array of gigabytes. No real shelf comes near this length.</summary>
    private const int MaxLength = 10_000;

    private const int RootId = 1, LibraryId = 2, RowsId = 3, FirstRowId = 4;

    /// <summary>
    /// The values are the format's own record numbers, written to the file as they are.
    /// </summary>
    private enum RecordType : byte
    {
        Header = 0, ClassWithId = 1, ClassWithMembersAndTypes = 5, BinaryArray = 7, MemberReference = 9, MessageEnd = 11, Library = 12, ArraySinglePrimitive = 15,
    }

    /// <summary>
    /// Typed as bytes so that BinaryWriter writes one byte for each; an int constant would take
    /// four and shift all that follows.
    /// </summary>
    private const byte ClassType = 4, PrimitiveArrayType = 7, Int32Type = 8, SingleArray = 0;

    /// <summary>A missing or unreadable file gives an empty locker. Rows of another size are cut or filled with zeros, and saved.</summary>
    public static LockerData LoadData(int typesCount, int[] typesLenght)
    {
        var locker = new LockerData(typesCount, typesLenght);
        if (DataFiles.LoadBytes(FileName, Decode) is not { } stored)
            return locker;

        bool wasResized = stored.type.Length != typesCount;
        // Zip stops at the shorter side: missing rows keep their zeros, surplus ones are dropped.
        foreach (var (row, storedRow) in locker.type.Zip(stored.type))
        {
            wasResized |= row.item.Length != storedRow.item.Length;
            // With 30 stored states and a shelf of 35, the last five entries stay 0, which is
            // NotBought.
            Array.Copy(storedRow.item, row.item, Math.Min(row.item.Length, storedRow.item.Length));
        }

        if (wasResized)
            SaveData(locker);
        return locker;
    }

    public static void SaveData(LockerData locker) => DataFiles.ReplaceBytes(FileName, Encode(locker));

    // ---- reading

    private static LockerData Decode(byte[] file)
    {
        var rows = ArrayIn(NrbfDecoder.Decode(new MemoryStream(file)), RootClass, RootMember) as SZArrayRecord<SerializationRecord>
            ?? throw new InvalidDataException("Its rows are no array of objects.");
        // The constructor runs this lazy Select to its end, so a bad row throws inside Decode and
        // not at some later read.
        return new LockerData(rows.GetArray(allowNulls: false).Select(row =>
            (ArrayIn(row, RowClass, RowMember) as SZArrayRecord<int>)?.GetArray() ?? throw new InvalidDataException("A row is no array of numbers.")));
    }

    private static ArrayRecord ArrayIn(SerializationRecord? record, string className, string member)
    {
        if (record is not ClassRecord owner || owner.TypeName.FullName != className || !owner.HasMember(member))
            throw new InvalidDataException($"It holds something else where a {className} belongs.");
        // The pattern also rejects a null member. The length is tested on the record, before
        // Decode calls GetArray to build the array.
        return owner.GetArrayRecord(member) is { Rank: 1 } array && array.Lengths[0] <= MaxLength
            ? array
            : throw new InvalidDataException($"The array \"{member}\" is missing or too long.");
    }

    // ---- writing

    internal static byte[] Encode(LockerData locker)
    {
        using var file = new MemoryStream();
        using var writer = new BinaryWriter(file);
        // Rows and their states get consecutive ids: with five rows, the rows are 4 to 8 and their
        // states 9 to 13.
        int count = locker.type.Length, firstStatesId = FirstRowId + count;

        writer.Begin(RecordType.Header, RootId, -1, 1, 0); // no header object; version 1.0
        writer.Begin(RecordType.Library, LibraryId);
        writer.Write(typeof(LockerData).Assembly.GetName().Name!);

        writer.BeginClass(RootId, RootClass, RootMember);
        writer.WriteClassType(RowClass + "[]");
        // Closes the root's own class description; the library id just before it belonged to the
        // member's type.
        writer.Write(LibraryId);
        // The root's only member value, a reference to an array that follows later.
        writer.Begin(RecordType.MemberReference, RowsId);

        writer.Begin(RecordType.BinaryArray, RowsId);
        writer.Write(SingleArray);
        writer.Write(1); // rank
        writer.Write(count);
        writer.WriteClassType(RowClass);
        // The array's elements: exactly as many references as the count above announced.
        for (int row = 0; row < count; row++)
            writer.Begin(RecordType.MemberReference, FirstRowId + row);

        for (int row = 0; row < count; row++)
        {
            writer.BeginRow(row);
            writer.Begin(RecordType.MemberReference, firstStatesId + row);
        }

        for (int row = 0; row < count; row++)
        {
            int[] states = locker.type[row].item;
            // The format wants id and length before the element type, hence the type byte comes
            // after this call.
            writer.Begin(RecordType.ArraySinglePrimitive, firstStatesId + row, states.Length);
            writer.Write(Int32Type);
            Array.ForEach(states, writer.Write);
        }

        writer.Begin(RecordType.MessageEnd);
        return file.ToArray();
    }

    private static void Begin(this BinaryWriter writer, RecordType type, params int[] numbers)
    {
        writer.Write((byte)type);
        Array.ForEach(numbers, writer.Write);
    }

    /// <summary>
    /// Leaves the record unfinished: the caller must go on with the member's type, the library id
    /// and then the member's value.
    /// </summary>
    private static void BeginClass(this BinaryWriter writer, int id, string name, string onlyMember)
    {
        writer.Begin(RecordType.ClassWithMembersAndTypes, id);
        writer.Write(name);
        writer.Write(1); // member count
        writer.Write(onlyMember);
    }

    /// <summary>The first row describes the class, the others refer to it.</summary>
    private static void BeginRow(this BinaryWriter writer, int row)
    {
        if (row > 0)
        {
            // Row 2 gets id 6 and takes its layout from id 4, so row 0 has to be written before
            // the others.
            writer.Begin(RecordType.ClassWithId, FirstRowId + row, FirstRowId);
            return;
        }

        writer.BeginClass(FirstRowId, RowClass, RowMember);
        writer.Write([PrimitiveArrayType, Int32Type]);
        writer.Write(LibraryId);
    }

    private static void WriteClassType(this BinaryWriter writer, string name)
    {
        writer.Write(ClassType);
        writer.Write(name);
        writer.Write(LibraryId);
    }
}
