namespace Sevens.Backend;

/// <summary>A parameter of an analytics event: a text, a whole number, a number, or a flag, which counts as 1 or 0.</summary>
public sealed class KvEventParameter
{
    public string Name;
    public string? StringValue;
    public double DoubleValue;
    public long LongValue;
    public int IntValue;
    public bool IsString, IsDouble, IsLong, IsInt;

    public KvEventParameter(string name, string value) => (Name, StringValue, IsString) = (name, value, true);

    public KvEventParameter(string name, double value) => (Name, DoubleValue, IsDouble) = (name, value, true);

    public KvEventParameter(string name, bool value) => (Name, LongValue, IsLong) = (name, value ? 1 : 0, true);

    public KvEventParameter(string name, int value) => (Name, IntValue, IsInt) = (name, value, true);
}
