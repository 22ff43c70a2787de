/*
 * Register first registers the state behaviours, classes whose OnEnter or OnLeave act on the
 * animator, and then declares the states group by group under their tags. The names must match
 * those that AnimationDemo passes to FadeTo, and the tags those that it tests with HasTag, so a
 * rename has to be made in both places.
 */
namespace Sevens.Players;

/// <summary>
/// Declares the animator states and tags that the code relies on, so that they are checked at load time. Add new ones
/// here.
/// </summary>
internal static class FootballerAnimator
{
    public const string Path = "Match/footballer";

    public static void Register()
    {
        StateBehaviour.Register<SetAnimParametersBehaviour>();
        StateBehaviour.Register<iddleBehav>();
        StateBehaviour.Register<AllowSave>();
        StateBehaviour.Register<setAnimRunSpeed>();
        StateBehaviour.Register<setInjury>();
        StateBehaviour.Register<UpdateAnimationState>();
        StateBehaviour.Register<SetAnimState>();
        StateBehaviour.Register<RestartMovement>();

        Expect("Idle", "idle", "Standing Idle (1)", "Standing Idle", "Standing Frente", "Offensive Idle 0", "Ball Grab Idle");
        // ForceConnectedAnimation picks among the first three by the walking, jogging and running
        // flags.
        Expect("", "Walk_Ball", "run_Dribble", "Fast Run 0", "throwIn Idle", "def idle", "Cannot");
        // AnimationDemo.IsTurning tests this tag, not the state names, so a turn declared under
        // another tag would not count as one.
        Expect("Turn", "U Turn", "Turn to R", "Turn to L");

        Expect("", "Strike Foward Jog (1)", "Pass", "Pass back", "Pass right", "Pass left", "Pass center", "Pass center back", "Pass center right", "Pass center left");
        Expect("kick", "Strike Foward Jog (1) 0", "Pass 0", "Pass back 0", "Pass right 0", "Pass left 0");
        Expect("kick", "Pass center 0", "Pass center back 0", "Pass center right 0", "Pass center left 0");
        Expect("kick", "Header", "Header R", "Header L", "Chilena");
        Expect("", "Soccer Pass", "centra con derecha", "centra con izquierda", "Goalkeeper Pass", "Goalkeeper Placing Ball", "Clear With Hands");

        Expect("", "Jump Intro", "Jump Up", "Push", "Small Tackle", "Kick To The Groin 0");
        Expect("standup", "Jump Land", "getting Hit", "Receive_03");
        Expect("tackle", "Soccer Tackle", "Scoop");
        Expect("dodge", "Dodge", "Dodge Air", "Dodge Air Run");
        Expect("receive", "ReceiveFeet", "ReceiveFeet2", "ReceiveChest", "ReceiveChestSpeed", "ReceiveHead", "ReceiveHeadSpeed");

        // CatchStanding plays the three HandGrab states. They are not tagged "Save", so SetSaving
        // does not take them for a save under way.
        Expect("receive", "ReceiveHandsDown", "ReceiveHandsMiddle", "ReceiveHandsUp", "HandGrabTop", "HandGrabMiddle", "HandGrabDown");
        Expect("release", "Release Ball");
        // Each name stands for four states: "catch 2" gives "catch 2", "catch 2 grab", "catch 2 0"
        // and "catch 2 0 grab".
        foreach (string save in new[] { "Top Right Save", "Top Left Save", "Goalkeeper Diving Save R", "Goalkeeper Diving Save L", "catch 2", "catch 4" })
            Expect("Save", save, save + " grab", save + " 0", save + " 0 grab");
        // Listed one by one because these saves do not have all four variants here; "catch 3" has
        // only its grab.
        Expect("Save", "Bottom Right Save", "Bottom Left Save", "Bottom Right Save Fast", "Bottom Left Save Fast", "catch 3", "catch 3 grab");
        Expect("Save", "Goalie Middle Backward", "Goalie Middle Backward 0", "Goalie Middle Forward");
        Expect("Save", "clear chest ball", "clear chest ball R", "clear chest ball L", "clear chest ball R grab", "clear chest ball L grab");
        Expect("SaveArrive", "Save Arrive");

        Expect("defeat", "Defeat", "Disappointed", "Yelling", "Dismissing", "Defeat Idle");
        Expect("cheer", "Rallying", "Rallying 0", "cheer run 0", "cheer run 1", "cheer run 2", "Waving 0");
    }

    /// <summary>
    /// The first argument is the tag; only those after it are state names.
    /// </summary>
    private static void Expect(string tag, params string[] states) => AnimatorController.Expect(Path, tag, states);
}
