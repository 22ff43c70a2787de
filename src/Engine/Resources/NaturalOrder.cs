/*
 * Compares two strings step by step, taking a run of digits as one number where both have a digit,
 * and otherwise single characters by code.
 */
namespace Sevens.Engine;

/// <summary>Natural sort order: "ball_2" before "ball_10". Independent of system and culture.</summary>
public static class NaturalOrder
{
    public static int Compare(string a, string b)
    {
        int i = 0, j = 0;
        while (i < a.Length && j < b.Length)
        {
            int order;
            if (char.IsAsciiDigit(a[i]) && char.IsAsciiDigit(b[j]))
            {
                var first = TakeNumber(a, ref i);
                var second = TakeNumber(b, ref j);
                // Without leading zeros, the longer run is the larger number, so nothing is parsed
                // or can overflow: "2" against "10" gives 1 - 2 = -1.
                order = first.Length != second.Length ? first.Length - second.Length : first.CompareTo(second, StringComparison.Ordinal);
            }
            else
            {
                order = a[i++] - b[j++];
            }

            if (order != 0)
                return order;
        }

        int rest = (a.Length - i) - (b.Length - j);
        // Strings that differ only in leading zeros tie until here; "a01" then sorts before "a1".
        return rest != 0 ? rest : string.CompareOrdinal(a, b);
    }

    private static ReadOnlySpan<char> TakeNumber(string text, ref int at)
    {
        int start = at;
        while (at < text.Length && char.IsAsciiDigit(text[at]))
            at++;
        return text.AsSpan(start, at - start).TrimStart('0');
    }
}
