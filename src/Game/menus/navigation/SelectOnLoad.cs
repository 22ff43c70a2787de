namespace Sevens.Menus;

/// <summary>Marks the control that gets a screen's initial focus.</summary>
public sealed partial class SelectOnLoad : Component, IUIStart
{
    public void OnMenuReady() { }
}
