namespace Sevens.Backend;

/// <summary>A record that is stored or sent as JSON under the names of its fields.</summary>
public abstract class KvSerializable
{
    public string ToJson() => JsonRecord.Write(this);

    /// <summary>Overwrites the fields present in the JSON and keeps the rest.</summary>
    public void FromJsonOverwrite(string json) => JsonRecord.Overwrite(this, json);
}
