namespace Sevens.Match;

// Single operations that nothing calls, of classes that the game uses.

public sealed partial class matchData
{
    /// <summary>Gives the home side the country with that short name.</summary>
    public void LoadTeam(string shortName)
    {
        if (shortName == "")
            return;
        foreach (var country in Resources.LoadAll<ScriptableCountry>("Countries"))
        {
            if (country.shortName == shortName)
                homeTeam.Country = country;
        }
    }
}

public partial class GameManagerState_FirstTimeEnd
{
    public string nextScreen = "Splash";

    public void goToScene() => Scenes.Load(nextScreen);
}

public partial class GameManagerState_Intro
{
    public string[] introCameras = ["GameCamera3"];

    /// <summary>Real seconds for each camera of the tour.</summary>
    public float changeCameraDuration = 5;

    /// <summary>Cycles through the intro cameras until the main camera's intro is over.</summary>
    public IEnumerator<Wait> changeCamera()
    {
        yield return Wait.NextFrame;
        for (int i = 0; !game.gameCamera.introSuperated; i++)
        {
            cameraManager.changeToCam(introCameras[i % introCameras.Length]);
            yield return Wait.RealSeconds(changeCameraDuration);
        }
    }
}

public partial class Referee
{
    public SceneObject? mobile_shadow;
}

public abstract partial class RefereeState
{
    public virtual void OnPlayerTriggerEnter(Collider collider) { }
}
