namespace Sevens.App;

/// <summary>For components that start their work when a menu screen is ready.</summary>
public interface IUIStart
{
    /// <summary>Called on shown components after the menu has loaded, after every screen change, and when the last pop-up closes.</summary>
    void OnMenuReady();
}
