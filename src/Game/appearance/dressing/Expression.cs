namespace Sevens.Appearance;

/// <summary>Each individual face has a picture for each of these.</summary>
public enum Expression { Usual, Happy, Glum }
