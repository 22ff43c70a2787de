namespace Sevens.Economy;

/// <summary>Writes the time that an offer has left into a label, such as "0d 5h 12m ".</summary>
/// <param name="key">A text with a place for the time; null shows the time alone.</param>
public sealed class Countdown(Label label, string? key = "shop/ends in")
{
    private long? shownMinutes;

    public static string Format(TimeSpan left) => $"{left.Days}d {left.Hours}h {left.Minutes}m ";

    public void Show(DateTime start, int minutes) => Show(start - TavrelBack.Instance.GetServerDateTimeNow() + TimeSpan.FromMinutes(minutes));

    public void Show(TimeSpan left)
    {
        if (shownMinutes == (long)left.TotalMinutes)
            return;
        shownMinutes = (long)left.TotalMinutes;
        if (key != null)
            label.Say(key, Format(left));
        else
            label.Text = Format(left);
    }
}
