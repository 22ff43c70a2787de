namespace Sevens.App;

/// <summary>Writes the time that is left, with the current language's letters for days, hours, minutes and seconds.</summary>
public static class TimeLeft
{
    private static string D => Texts.Get("time/days");
    private static string H => Texts.Get("time/hours");
    private static string M => Texts.Get("time/minutes");
    private static string S => Texts.Get("time/seconds");

    /// <summary>Such as "0d 5h 12m ".</summary>
    public static string ToTheMinute(TimeSpan left) => $"{left.Days}{D} {left.Hours}{H} {left.Minutes}{M} ";

    /// <summary>Such as "01h 30m 00s", with whole days in front when there are any.</summary>
    public static string ToTheSecond(TimeSpan left) =>
        (left.Days > 0 ? $"{left.Days}{D} " : "") + $"{left.Hours:D2}{H} {left.Minutes:D2}{M} {left.Seconds:D2}{S}";

    /// <summary>Such as "6D 0H 5M 12S".</summary>
    public static string InCapitals(TimeSpan left) => (ToTheMinute(left) + left.Seconds + S).ToUpperInvariant();
}
