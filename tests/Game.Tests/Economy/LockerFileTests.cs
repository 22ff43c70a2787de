/*
 * Checks how the locker file is written, resized and refused, and which kits a country can put on
 * afterwards. The file tests save through LockerSaverLoader or plant raw bytes, load with the
 * wanted row lengths, and then look at both the result and the file left behind. The kit test
 * saves a locker first, because the kit questions are put to LockerDataContainer without handing
 * it one.
 */
using Sevens.Economy;

namespace Sevens.Tests.Economy;

/// <summary>"locker.sav", and the kits that it unlocks.</summary>
public sealed class LockerFileTests
{
    private const string File = LockerSaverLoader.FileName;

    public LockerFileTests()
    {
        Game.Reset();
        Football.Register();
    }

    [Fact]
    public void Shelves_that_grow_or_shrink_keep_the_stored_states()
    {
        LockerSaverLoader.SaveData(new LockerData([[1, 2, 0], [0, 1]]));

        // Row 0 loses its third state, row 1 keeps 0 and 1 and gains two zeros, and row 2 is new
        // and empty.
        int[][] resized = [[1, 2], [0, 1, 0, 0], [0]];
        Assert.Equal(resized, LockerSaverLoader.LoadData(3, [2, 4, 1]).type.Select(row => row.item));
        // Loading also writes the resized locker back, so the file must equal a fresh encoding.
        Assert.Equal(LockerSaverLoader.Encode(new LockerData(resized)), DataFiles.LoadBytes(File, bytes => bytes));
    }

    [Fact]
    public void A_cut_foreign_or_hostile_file_is_set_aside()
    {
        byte[] good = LockerSaverLoader.Encode(new LockerData([[1, 1], [1, 1]]));
        byte[] foreign = [.. good];
        foreign[good.AsSpan().IndexOf("LockerData"u8)] = (byte)'H';
        byte[] huge = [.. good];
        BitConverter.GetBytes(int.MaxValue - 100).CopyTo(huge, good.Length - 14); // the length of the last row
        // Every shorter beginning of a good file is tried, from no bytes at all to all but the
        // last.
        byte[][] files = [.. Enumerable.Range(0, good.Length).Select(length => good[..length]), foreign, huge, "{\"type\": []}"u8.ToArray()];

        foreach (byte[] file in files)
        {
            DataFiles.ReplaceBytes(File, file);
            Assert.All(LockerSaverLoader.LoadData(2, [2, 2]).type, row => Assert.Equal([0, 0], row.item));
            // A refused file is gone from its name, so the next round starts clean.
            Assert.False(DataFiles.Exists(File));
        }
    }

    [Theory]
    // owned entries of Argentina (2 and 3) -> default kit, kits going down from 0
    [InlineData(new int[0], 0, new[] { 1, 0 })]
    [InlineData(new[] { 2 }, 2, new[] { 1, 2, 0 })]
    [InlineData(new[] { 3 }, 3, new[] { 1, 3, 0 })]
    [InlineData(new[] { 2, 3 }, 3, new[] { 1, 2, 3, 0 })]
    public void Only_owned_kits_come_round(int[] owned, int defaultKit, int[] ring)
    {
        var locker = new LockerData(LockerDataContainer.lockerTypesCount, Shelves.Current.TypesLenght());
        Array.ForEach(owned, entry => locker.type[LockerDataContainer.lockerJerseyID].item[entry] = LockerData.Bought);
        LockerSaverLoader.SaveData(locker);
        var country = ScriptableCountry.Load("Argentina");

        Assert.Equal(defaultKit, LockerDataContainer.DefaultKit(country));
        int kit = 0;
        foreach (int next in ring)
        {
            // Going up from the next kit must lead back to the current one. This has to come
            // first, as the line below moves kit on; with only 3 owned the walk is 0, 1, 3, 0.
            Assert.Equal(kit, LockerDataContainer.NextKit(country, next, down: false));
            Assert.Equal(next, kit = LockerDataContainer.NextKit(country, kit, down: true));
        }
    }
}
