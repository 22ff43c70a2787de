namespace Sevens.Appearance;

/// <summary>A button in the locker's column. It stands for one screen and, where that has several, for one kind of item. The open one looks sunk.</summary>
public sealed class LockerPlace : Component
{
    public ScreensUIID screen;

    /// <summary>Such as "hair1"; "name" for the screen without items.</summary>
    public string kind = "";

    /// <summary>Holds the marks of all places of its screen.</summary>
    public SelectAccessoryButton choices = null!;

    /// <summary>Shown while this is the open place.</summary>
    public SceneObject mark = null!;

    public Button Button => Object.Get<Button>()!;

    /// <summary>The key of its text, which is also the heading of its panel.</summary>
    public string TitleKey => Object.Name;

    public void Mark() => choices.activate(choices.buttons.IndexOf(mark));

    protected override void OnFrame() => Button.ShownAs = mark.Shown && Focus.Current != Button ? ControlState.Pressed : null;
}
