namespace Sevens.Players;

/// <summary>The ring under a footballer: a knob that follows the stick, and his shadow.</summary>
public class PlayerSelectedHandler : Component
{
    public SceneObject knob = null!;
    public SceneObject shadow = null!;
}
