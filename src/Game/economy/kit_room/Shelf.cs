using System.Globalization;

namespace Sevens.Economy;

/// <summary>One catalogue of the kit room: a row of the locker with the names and prices of its entries.</summary>
/// <param name="ItemKind">The part before the underscore in the save record's item ids.</param>
/// <param name="FirstNumber">The item number of entry 0.</param>
public sealed record Shelf(int Row, string[] Texts, string[] Prices, string ItemKind, int FirstNumber = 1)
{
    public int Length => Texts.Length;

    public int PriceOf(int entry) => int.Parse(Prices[entry], CultureInfo.InvariantCulture);

    /// <summary>Entry -1 is the regular item.</summary>
    public int NumberOf(int entry) => entry + FirstNumber;

    public string ItemIdOf(int entry) => $"{ItemKind}_{NumberOf(entry)}";
}
