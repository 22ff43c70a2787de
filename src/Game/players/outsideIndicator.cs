namespace Sevens.Players;

/// <summary>An arrow at the edge of the screen towards a person's man who is out of sight.</summary>
public class outsideIndicator : Component
{
    /// <summary>The controller it serves, 0 to 3.</summary>
    public int id;

    public Image imageLeft = null!;
    public Image imageRight = null!;
    public Image imageDown = null!;

    protected SceneObject? player;

    protected override void OnFirstFrame() { }

    protected override void OnFrame() { }

    public void setPlayer(SceneObject footballer) => player = footballer;

    public void unSetPlayer()
    {
        player = null;
        Hide();
    }

    public void Hide() { }

    public void Show(bool left, bool down) { }

    public bool IsVisible() => true;
}
