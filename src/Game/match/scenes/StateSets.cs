using System.Reflection;

namespace Sevens.Match;

/// <summary>
/// The templates "PlayerStates/PlayerStates", "GoalKeeperStates" and "RefereeStates". Each holds one component of every
/// state class (found by reflection), with its tuning and its locomotion animations.
/// </summary>
internal static class StateSets
{
    private static readonly string[] names = ["PlayerStates", "GoalKeeperStates", "RefereeStates"];

    /// <summary>Builds the templates now, so that a wrong name in their tuning fails at load time.</summary>
    public static void Load()
    {
        foreach (string name in names)
            Resources.Need<Template>("PlayerStates/" + name);
    }

    public static void Register()
    {
        Register<GamePlayerState>("PlayerStates", "PlayerStates");
        Register<GamePlayerState>("GoalKeeperStates", "PlayerStates", "GoalKeeperStates");
        Register<RefereeState>("RefereeStates", "RefereeStates");
    }

    private static void Register<T>(string name, params string[] tuning) where T : State => Resources.RegisterTemplate("PlayerStates/" + name, root =>
    {
        foreach (var kind in typeof(T).Assembly.GetTypes().Where(kind => !kind.IsAbstract && kind.IsAssignableTo(typeof(T))).OrderBy(kind => kind.Name, StringComparer.Ordinal))
            GiveMovements(Add(root, kind), name == "GoalKeeperStates");
        foreach (string part in tuning)
            Tuning.Apply(part, root);
    });

    private static Component Add(SceneObject to, Type kind) =>
        (Component)typeof(SceneObject).GetMethod(nameof(SceneObject.Add))!.MakeGenericMethod(kind).Invoke(to, [null])!;

    /// <summary>
    /// Fills fields such as <c>leftAnimations</c> with the idle, walk, jog and run clips for that direction.
    /// </summary>
    private static void GiveMovements(Component state, bool isKeeper)
    {
        var lists = Resources.Need<AnimatorController>("Match/footballer").Lists[state switch
        {
            RefereeState => "referee",
            GamePlayerState_GoalKeeperGrabbing => "holding",
            GamePlayerState_Dribbling or GamePlayerState_TutorialDribbling => "ball",
            GamePlayerState_LooseBallStrike or GamePlayerState_LooseDeepPass or GamePlayerState_LooseLobbing or GamePlayerState_LoosePassing or GamePlayerState_SolveLooseInput => "free",
            GamePlayerState_Kicking => isKeeper ? "holding" : "ball",
            _ => isKeeper ? "keeper" : "free",
        }];
        foreach (var field in state.GetType().GetFields().Where(field => field.Name.EndsWith("Animations", StringComparison.Ordinal)))
            field.SetValue(state, lists[Way(field)]);
    }

    private static string Way(FieldInfo field) =>
        field.Name.StartsWith("forward", StringComparison.Ordinal) ? "forward"
        : field.Name.StartsWith("backwards", StringComparison.Ordinal) ? "back"
        : field.Name.StartsWith("left", StringComparison.Ordinal) ? "left" : "right";
}
