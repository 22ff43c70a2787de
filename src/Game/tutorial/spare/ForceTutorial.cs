namespace Sevens.Tutorial;

/// <summary>Redirects the <see cref="ButtonToScene"/> beside it into the tutorial, if the player has never seen that.</summary>
public sealed class ForceTutorial : Component
{
    protected override void OnCreated()
    {
        var door = Object.Get<ButtonToScene>()!;
        door.loader = true;
        if (PrefsContainer.Instance.GetInt(FirstRun.BegunKey, 0) != 0)
            return;
        door.sceneName = SoccerTutorial.Name;
        PrefsContainer.Instance.SetInt(FirstRun.BegunKey, 1);
    }
}
