namespace Sevens.Backend;

/// <summary>A countdown in server time. It goes negative after it expires.</summary>
public sealed class KvTimeout
{
    private int _secondsRemaining;
    private int _secondsRemainingOnRef;
    private DateTime _timeOnRef;

    public KvTimeout(int secondsRemaining, DateTime expires) => (SecondsRemaining, Expires) = (secondsRemaining, expires);

    /// <summary>A countdown that started earlier, such as one restored from the cache.</summary>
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
