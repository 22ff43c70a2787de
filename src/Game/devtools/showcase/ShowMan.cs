namespace Sevens.Showcase;

/// <summary>Creates dressed footballers for showcase scenes and freezes them in a pose.</summary>
internal static class ShowMan
{
    /// <param name="number">Index in the squad; 0 is the goalkeeper.</param>
    /// <param name="kit">0 at home, 1 away.</param>
    /// <param name="isNear">Uses the high-detail model and individual face, as menus do.</param>
    public static Animator Add(SceneObject parent, string country, int number, int kit, Vector3 at, float yaw, bool isNear = false) =>
        Stand(parent, at, yaw, isNear, dresser =>
        {
            var team = Resources.Need<ScriptableCountry>("Countries/" + country);
            dresser.InitialSetup(team, kit, kit, null, number, 0);
            if (isNear)
                dresser.activateCara(team.jugador[number].cara);
        });

    public static Animator AddReferee(SceneObject parent, Vector3 at, float yaw) => Stand(parent, at, yaw, isNear: false, dresser => dresser.SetupReferee("black"));

    /// <summary>Freezes the animator at a time within a state.</summary>
    public static void Freeze(this Animator man, string state, float seconds)
    {
        man.FadeTo(state);
        man.FadeTo(state, startAt: seconds / man.StateLength);
        man.Speed = 0;
    }

    public static Animator Stand(SceneObject parent, Vector3 at, float yaw, bool isNear, Action<skinner> dress)
    {
        var man = new SceneObject("Footballer", parent) { Transform = { LocalPosition = at, LocalEulerAngles = new Vector3(0, yaw, 0) } };
        var dresser = FootballerModel.AddTo(man, isNear);
        man.Add<FittingRoom>(room => room.dress = () => dress(dresser));
        return man.Get<Animator>()!;
    }

    /// <summary>Dresses the footballer on the first frame, because shirt numbers can only be rendered once the scene is open.</summary>
    private sealed class FittingRoom : Component
    {
        public Action dress = null!;

        protected override void OnFirstFrame() => dress();
    }
}
