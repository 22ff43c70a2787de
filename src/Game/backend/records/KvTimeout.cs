namespace Sevens.Backend;

/// <summary>Counts down by the server's clock, and on below zero.</summary>
public sealed class KvTimeout
{
    private int _secondsRemaining;
    private int _secondsRemainingOnRef;
    private DateTime _timeOnRef;

    public KvTimeout(int secondsRemaining, DateTime expires) => (SecondsRemaining, Expires) = (secondsRemaining, expires);

    /// <summary>One that began at another time, as those in a cache.</summary>
    internal KvTimeout(DateTime began, DateTime expires) =>
        (_secondsRemainingOnRef, _timeOnRef, Expires) = ((int)(expires - began).TotalSeconds, began, expires);

    public DateTime Expires { get; }

    public int SecondsRemaining
    {
        get => _secondsRemaining = _secondsRemainingOnRef - (int)(TavrelBack.Instance.GetServerDateTimeNow() - _timeOnRef).TotalSeconds;
        set => (_secondsRemainingOnRef, _timeOnRef, _secondsRemaining) = (value, TavrelBack.Instance.GetServerDateTimeNow(), value);
    }

    public override string ToString() => FormattableString.Invariant($"{{Expires: {Expires} - SecondsRemaining: {SecondsRemaining}}}");
}
