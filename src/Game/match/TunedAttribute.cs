namespace Sevens.Match;

/// <summary>
/// The value of this field comes from "content/Match/tuning.json": change it there.
/// A marked field has an initial value only if the file sets it for some objects and the others use that value.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class TunedAttribute : Attribute;
