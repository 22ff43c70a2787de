/*
 * On entry, integers are written first, then booleans, and triggers are cleared last; names and
 * values pair up by index. A length mismatch logs an error and ends the method, so the groups
 * after it are skipped too.
 */
namespace Sevens.Players;

/// <summary>Sets animator parameters when a state is entered, usually to reset the condition that triggered it.</summary>
public sealed class SetAnimParametersBehaviour : StateBehaviour
{
    public string[] pNames = [];
    public int[] pValues = [];
    public string[] boolNames = [];
    public bool[] boolValues = [];
    public string[] resetTriggerNames = [];

    public override void OnEnter(Animator animator)
    {
        if (pValues.Length != pNames.Length)
        {
            Log.Error(" las .lenghts del param behaviour no son iguales");
            return;
        }

        for (int i = 0; i < pNames.Length; i++)
            animator.SetInt(pNames[i], pValues[i]);

        // The integers are already written here, and they stay set even if this check fails.
        if (boolValues.Length != boolNames.Length)
        {
            Log.Error(" las .lenghts de bools en behaviour no son iguales");
            return;
        }

        for (int i = 0; i < boolNames.Length; i++)
            animator.SetBool(boolNames[i], boolValues[i]);
        foreach (string trigger in resetTriggerNames)
            animator.ClearTrigger(trigger);
    }
}
