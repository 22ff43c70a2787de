namespace Sevens.Match;

// States by number, packed into 16 bits, and the way back to the previous state. Nothing uses them.
public sealed partial class FiniteStateMachine<T>
{
    public const string PASS = "pass";
    public const ushort PASS_PARAM = 100;
    public const string SHOT = "shot";
    public const ushort SHOT_PARAM = 101;
    public const string LOB = "lob";
    public const ushort LOB_PARAM = 102;
    public const string TRIANGLE = "Triangle";
    public const ushort TRIANGLE_PARAM = 103;
    public const ushort FLOAT_MULTIP = 1000;

    /// <param name="parameter">One of the codes above.</param>
    public void SetRemoteState(ushort number, ushort parameter)
    {
        if (!intToState.TryGetValue(number, out var state))
            throw new InvalidOperationException($"{owner.Name} has no state number {number}.");
        Change(state, GetFSMDataFromParameter(parameter));
    }

    /// <summary>Packs the type into the low 4 bits and the number into the high 12.</summary>
    public static ushort Codificate(ushort type, ushort number) => (ushort)((type & 15) | (number << 4));

    public static void Decode(ushort code, out ushort number, out ushort type)
    {
        number = (ushort)(code >> 4);
        type = (ushort)(code & 15);
    }

    public static ushort GetParameterFromFSMData(FSMData? data) => 0;

    public static FSMData GetFSMDataFromParameter(ushort parameter) => new();

    /// <summary>Returns to the previous state. Only one is remembered, so calling it twice toggles.</summary>
    public void SetPreviousState(FSMData? data)
    {
        if (previousState == null)
            throw new InvalidOperationException($"{owner.Name} has no previous state to return to.");
        Change(Find(previousState.GetType()), data);
    }
}
