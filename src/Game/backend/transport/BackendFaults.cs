using System.Globalization;

namespace Sevens.Backend;

public enum BackendFault
{
    None,

    /// <summary>The call answers a temporary error (1008) and changes nothing.</summary>
    Error,

    /// <summary>The call answers "A connection could not be established." at once.</summary>
    Unreachable,

    /// <summary>The call never arrives, and runs into its time-out.</summary>
    Silent,

    /// <summary>The call takes effect, but its answer never comes: it runs into its time-out.</summary>
    AnswerLost,
}

/// <summary>Fault injection, for tests and "./play --backend". Works with any backend, since it acts before a call is sent.</summary>
public sealed class BackendFaults
{
    private readonly Dictionary<int, BackendFault> byNumber = [];
    private readonly Dictionary<string, BackendFault> byName = [];
    private int calls;

    /// <summary>Happens to every call that has no fault of its own.</summary>
    public BackendFault Always { get; set; }

    /// <summary>Every answer is held back this long, in real time.</summary>
    public float LateSeconds { get; set; }

    /// <summary>Gets the name of each call as it is asked, such as "SetPlayerData".</summary>
    public Action<string>? Witness { get; set; }

    /// <param name="nth">1 is the next call. The news poll counts too.</param>
    public void Once(int nth, BackendFault fault) => byNumber[calls + nth] = fault;

    /// <param name="operation">The next call of this name: a request record's name without "Request".</param>
    public void Once(string operation, BackendFault fault) =>
        byName[Service.Operation.Named(operation)?.Name ?? throw new FormatException($"The backend has no operation \"{operation}\".")] = fault;

    /// <summary>Reads "late:SECONDS", or "fail", "unreachable", "silent" or "lost", each with an optional ":N" or ":OPERATION" for one call only.</summary>
    /// <exception cref="FormatException">The text is none of these.</exception>
    public static BackendFaults Parse(string text)
    {
        var faults = new BackendFaults();
        switch (text.Split(':'))
        {
            case ["late", var value] when float.TryParse(value, CultureInfo.InvariantCulture, out float seconds) && seconds is >= 0 and <= 3600:
                faults.LateSeconds = seconds;
                break;
            case [var kind]:
                faults.Always = Kind(kind);
                break;
            case [var kind, var value] when int.TryParse(value, out int nth) && nth >= 1:
                faults.Once(nth, Kind(kind));
                break;
            case [var kind, var operation]:
                faults.Once(operation, Kind(kind));
                break;
            default:
                throw Unknown();
        }

        return faults;

        BackendFault Kind(string kind) => kind switch
        {
            "fail" => BackendFault.Error,
            "unreachable" => BackendFault.Unreachable,
            "silent" => BackendFault.Silent,
            "lost" => BackendFault.AnswerLost,
            _ => throw Unknown(),
        };

        FormatException Unknown() =>
            new($"\"{text}\" is none of late:SECONDS, fail, unreachable, silent and lost; the last four take \":N\" for the n-th call only.");
    }

    /// <summary>Counts a call and tells what happens to it.</summary>
    internal BackendFault Take(string operation)
    {
        Witness?.Invoke(operation);
        return byNumber.Remove(++calls, out var fault) || byName.Remove(operation, out fault) ? fault : Always;
    }
}
