namespace Sevens.Engine;

/// <summary>Objects as JSON and back, under the names of their public fields and properties.</summary>
public static class JsonRecord
{
    public static string Write(object record) => throw new NotImplementedException();

    /// <summary>A new record with the values of the text; what the text lacks keeps its start value.</summary>
    /// <param name="source">Named in error messages.</param>
    public static T Read<T>(string json, string source = "") where T : class => throw new NotImplementedException();

    /// <summary>Replaces what the text has and keeps the rest. Broken text is an error and changes nothing.</summary>
    public static void Overwrite(object record, string json) => throw new NotImplementedException();
}
