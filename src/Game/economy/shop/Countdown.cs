namespace Sevens.Economy;

/// <summary>Writes the time that an offer has left into a label, such as "0d 5h 12m ".</summary>
/// <param name="key">A text with a place for the time; null shows the time alone.</param>
public sealed class Countdown(Label label, string? key = "shop/ends in")
{
    private (long Minutes, string Language)? shown;

    public void Show(DateTime start, int minutes) => Show(start - TavrelBack.Instance.GetServerDateTimeNow() + TimeSpan.FromMinutes(minutes));

    public void Show(TimeSpan left)
    {
        if (shown == ((long)left.TotalMinutes, Texts.Language))
            return;
        shown = ((long)left.TotalMinutes, Texts.Language);
        if (key != null)
            label.Say(key, TimeLeft.ToTheMinute(left));
        else
            label.Text = TimeLeft.ToTheMinute(left);
    }
}
