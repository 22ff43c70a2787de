namespace Sevens.Backend;

/// <summary>A countdown in server time. It goes negative after it expires.</summary>
public sealed class KvTimeout
{
    private int _secondsRemaining;
    private int _secondsRemainingOnRef;
    private DateTime _timeOnRef;

    public KvTimeout(int secondsRemaining, DateTime expires)
    {
        SecondsRemaining = secondsRemaining;
        Expires = expires;
    }

    /// <summary>A countdown that started earlier, such as one restored from the cache.</summary>
    internal KvTimeout(DateTime began, DateTime expires)
    {
        _secondsRemainingOnRef = (int)(expires - began).TotalSeconds;
        _timeOnRef = began;
        Expires = expires;
    }

    public DateTime Expires { get; }

    public int SecondsRemaining
    {
        get => _secondsRemaining = _secondsRemainingOnRef - (int)(TavrelBack.Instance.GetServerDateTimeNow() - _timeOnRef).TotalSeconds;
        set
        {
            _secondsRemainingOnRef = value;
            _timeOnRef = TavrelBack.Instance.GetServerDateTimeNow();
            _secondsRemaining = value;
        }
    }

    public override string ToString() => FormattableString.Invariant($"{{Expires: {Expires} - SecondsRemaining: {SecondsRemaining}}}");
}
