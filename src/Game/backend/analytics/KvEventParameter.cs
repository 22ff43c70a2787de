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

    public KvEventParameter(string name, string value)
    {
        Name = name;
        StringValue = value;
        IsString = true;
    }

    public KvEventParameter(string name, double value)
    {
        Name = name;
        DoubleValue = value;
        IsDouble = true;
    }

    public KvEventParameter(string name, bool value)
    {
        Name = name;
        LongValue = value ? 1 : 0;
        IsLong = true;
    }

    public KvEventParameter(string name, int value)
    {
        Name = name;
        IntValue = value;
        IsInt = true;
    }
}
