namespace Sevens.Tutorial;

/// <summary>Locks every shown button and input shortcut, except the buttons that a component of this kind keeps. Disabling it unlocks them.</summary>
public sealed class ForceToPressButton : Component
{
    /// <summary>Stays usable, whichever lock is engaged.</summary>
    public Button button = null!;

    // What this lock has switched off.
    private readonly List<Button> list = [];
    private readonly List<MenuShortcut> shortcuts = [];

    public void Init()
    {
        var kept = Shown<ForceToPressButton>().ConvertAll(static other => other.button);
        list.AddRange(Shown<Button>().Where(other => other.Interactable && !kept.Contains(other)));
        shortcuts.AddRange(Shown<MenuShortcut>().Where(static shortcut => shortcut.Enabled));
        SetUsable(false);
    }

    protected override void OnDisabled()
    {
        SetUsable(true);
        list.Clear();
        shortcuts.Clear();
    }

    private void SetUsable(bool usable)
    {
        list.ForEach(other => other.Interactable = usable);
        shortcuts.ForEach(shortcut => shortcut.Enabled = usable);
    }

    private static List<T> Shown<T>() where T : Component
    {
        var all = new List<T>();
        Scenes.FindAll(all);
        return all;
    }
}
