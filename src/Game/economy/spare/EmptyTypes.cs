namespace Sevens.Economy;

/// <summary>A marker without behaviour.</summary>
public sealed class Energy : Component;

/// <summary>A marker without behaviour.</summary>
public sealed class Upgrade : Component;
