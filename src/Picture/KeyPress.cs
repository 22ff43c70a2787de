/*
 * Turns one entry of --press into a key with a start and an end, and plays it into the input
 * devices when called with the current time for each frame.
 */
using Sevens.CommandLine;

namespace Sevens.Picture;

/// <summary>A scripted key press, held between two times in seconds since the scene began.</summary>
public sealed record KeyPress(Key Key, float From, float To)
{
    private const float ShortPress = 0.1f;

    private bool isHeld;

    /// <summary>Parses an argument such as "Enter@3" or "D@12-14".</summary>
    public static KeyPress Read(string word)
    {
        // "Enter@3" gives two parts and is held from 3 to 3.1 s; "D@12-14" gives three.
        string[] parts = word.Split('@', '-');
        if (parts.Length is not (2 or 3) || !Enum.TryParse(parts[0], ignoreCase: true, out Key key) || !Enum.IsDefined(key))
            throw new FormatException($"\"{word}\" is not a press such as Enter@3. Keys are {string.Join(", ", Enum.GetNames<Key>())}.");
        float from = Values.Number(parts[1], 0, Options.LatestMoment);
        float to = parts.Length == 3 ? Values.Number(parts[2], 0, Options.LatestMoment) : from + ShortPress;
        return to > from ? new KeyPress(key, from, to) : throw new FormatException($"\"{word}\" ends before it begins.");
    }

    public void Play(InputDevices devices, float now)
    {
        // Acts only on a change, so a held key goes down once. The end itself no longer counts as
        // held.
        if (isHeld == (now >= From && now < To))
            return;
        isHeld = !isHeld;
        if (isHeld)
            devices.KeyDown(Key);
        else
            devices.KeyUp(Key);
    }
}
