namespace Sevens.Appearance;

/// <summary>Switches between the five tabs of the captain editor.</summary>
public sealed class CaptainTabSelect : Component
{
    public enum Tab_types { name, hair, sneakers, accessories, cheers }

    public Tab_types selectedTab;

    // One of each for every tab: what is seen, its button, and the object with its logic.
    public List<SceneObject> sections = [];
    public List<buttonMenu> tabs = [];
    public List<SceneObject> managers = [];

    /// <summary>The anchor of the preview model.</summary>
    public SceneObject player = null!;

    protected override void OnFirstFrame() => SelectTab(0);

    public void NextTab() => SelectTab(((int)selectedTab + 1) % tabs.Count);

    public void SelectTab(int tab)
    {
        selectedTab = (Tab_types)tab;
        for (int i = 0; i < tabs.Count; i++)
        {
            sections[i].Active = managers[i].Active = i == tab;
            tabs[i].active();
        }

        tabs[tab].select();
        if (selectedTab == Tab_types.cheers)
            return;
        var pose = player.Get<forceAnimation>()!;
        pose.animation = "Standing Idle";
        pose.Animate();
    }
}
