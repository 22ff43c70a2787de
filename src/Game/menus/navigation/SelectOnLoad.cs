namespace Sevens.Menus;

/// <summary>Marks the control with which its screen begins.</summary>
public sealed class SelectOnLoad : Component;
