/*
 * Times animation by building 15 men once and playing the same scripted state changes on them in
 * ten rounds. NewMan creates each animator and adds its collider transforms to a shared list,
 * which Play reads after every step. The men are not rebuilt between rounds, so each round goes on
 * from the poses the last one left.
 */
using System.Diagnostics;

namespace Sevens.Measure.Budgets;

/// <summary>
/// Animation time per step: 15 animators that change state about once a second, with their bone colliders' positions read every
/// step.
/// </summary>
public sealed class Animators : IBudget
{
    private const int Steps = 2000;

    private static readonly string[] actions = ["Jog", "Run", "Side L", "Pass", "Jog", "Standing Idle (1)", "Soccer Tackle", "Walk"];
    private static readonly string[] keeperBones = ["rig:Spine2", "rig:RightLeg", "rig:RightUpLeg", "rig:LeftLeg", "rig:LeftUpLeg", "rig:LeftHand", "rig:RightForeArm"];

    public string Name => "animators";
    public string Limit => "40";

    /// <summary>Takes the best of ten rounds, to filter out other load on the machine.</summary>
    public string Measure()
    {
        Game.Reset();
        Football.Register();
        var colliders = new List<Transform>();
        // ToArray builds the men at once, so the list is full before the first round: 2 keepers
        // with 7 bones and 13 others with 1 make 27 colliders.
        var men = Enumerable.Range(0, 15).Select(number => NewMan(number, colliders)).ToArray();
        long best = long.MaxValue;
        for (int round = 0; round < 10; round++)
            best = Math.Min(best, Play(men, colliders));
        // Ticks to microseconds per step: 200,000 ticks at 10 MHz are 20,000 us, or 10.0 us for
        // each of 2000 steps.
        return FormattableString.Invariant($"{best * 1e6 / Stopwatch.Frequency / Steps:0.0} us");
    }

    private static Animator NewMan(int number, List<Transform> colliders)
    {
        var man = new SceneObject("man").Add<Animator>(it => it.Controller = Resources.Need<AnimatorController>("Match/footballer"));
        foreach (string bone in number is 0 or 7 ? keeperBones : ["rig:Spine2"])
            colliders.Add(new SceneObject("collider", man.Bone(bone)).Transform);
        return man;
    }

    private static long Play(Animator[] men, List<Transform> colliders)
    {
        long begin = Stopwatch.GetTimestamp();
        for (int step = 0; step < Steps; step++)
        {
            for (int i = 0; i < men.Length; i++)
            {
                // Each man changes every 25 steps, and the offset of 7 keeps any two from changing
                // together. Man 1 takes "Run" at step 18 and "Side L" at step 43.
                if ((step + i * 7) % 25 == 0)
                    men[i].FadeTo(actions[(step / 25 + i) % actions.Length], 0.1f, 0.3f);
            }

            Game.AdvanceStep();
            foreach (var collider in colliders)
                _ = collider.Position;
        }

        return Stopwatch.GetTimestamp() - begin;
    }
}
