namespace Sevens.Menus;

/// <summary>
/// The player's captain on the first screen. He has a scene of his own beside it, because the screen must not wait for his model.
/// A match that begins later finds the models loaded.
/// </summary>
internal static class MainMenuCaptain
{
    public const string Name = "Main Menu Captain";

    public static void Register() => Scenes.Register(Name, Build, "Models");

    private static void Build(SceneBuilder scene)
    {
        CameraTshirtNumber.AddTo(scene);
        var man = scene.Add("Captain");
        man.Transform.LocalEulerAngles = new Vector3(0, 200, 0);
        var dresser = FootballerModel.AddTo(man, isFine: true);
        man.Add<Dressing>(dressing => dressing.dresser = dresser);
    }

    /// <summary>The number on his shirt can be drawn only when the scene is there.</summary>
    private sealed class Dressing : Component
    {
        public skinner dresser = null!;

        protected override void OnFirstFrame()
        {
            dresser.initialSetupCustom(matchData.Instance.homeTeam.country ?? PlayerSaveData.Instance.GetCountry(), 0, 0, 0);
            Object.Get<Animator>()!.FadeTo("Waving 0");
        }
    }
}
