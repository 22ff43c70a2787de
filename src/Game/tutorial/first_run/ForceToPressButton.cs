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
        var kept = Scenes.FindAll<ForceToPressButton>().ConvertAll(static other => other.button);
        list.AddRange(Scenes.FindAll<Button>().Where(other => other.Interactable && !kept.Contains(other)));
        shortcuts.AddRange(Scenes.FindAll<MenuShortcut>().Where(static shortcut => shortcut.Enabled));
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
}
