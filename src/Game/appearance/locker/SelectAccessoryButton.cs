namespace Sevens.Appearance;

/// <summary>Shows the mark of one choice among several.</summary>
public sealed class SelectAccessoryButton : Component
{
    /// <summary>One mark for each choice.</summary>
    public List<SceneObject> buttons = [];

    public void activate(int id) => buttons.ShowOnly(id);
}
