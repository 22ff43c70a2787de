namespace Sevens.App;

/// <summary>Plays the enter or leave transition of a menu piece and calls back when it is over.</summary>
public sealed class AnimatorHandler : Component
{
    public CustomTransitions[] transition = [];

    /// <summary>If there are any, they play the default transitions, and the first one decides when these are over.</summary>
    public AnimatorCallbackHandler[] animators = [];

    protected override void OnCreated()
    {
        if (transition.Length == 0 && Object.Get<CustomTransitions>() is { } own)
            transition = [own];
    }

    /// <summary>"fade_enter" and the sideways transitions do nothing and never call back.</summary>
    public void PlayAnimation(TransitionUIID t, Action callback)
    {
        switch (t)
        {
            case TransitionUIID.default_enter when animators.Length > 0:
                Animate("in", callback);
                break;
            case TransitionUIID.default_leave when animators.Length > 0:
                Animate("out", callback);
                break;
            case TransitionUIID.default_enter or TransitionUIID.from_up:
                transition[0].PlayEnterFromUp(callback);
                break;
            case TransitionUIID.default_leave or TransitionUIID.to_up:
                transition[0].PlayGoUpLeave(callback);
                break;
            case TransitionUIID.from_down:
                transition[0].PlayEnterFromDown(callback);
                break;
            case TransitionUIID.to_down:
                transition[0].PlayGoDownLeave(callback);
                break;
            case TransitionUIID.fade_leave:
                transition[0].PlayFadeLeave(callback);
                break;
            case TransitionUIID.enter_up_down:
                transition[0].PlayEnterFromUp(callback);
                transition[1].PlayEnterFromDown(Nothing);
                break;
            case TransitionUIID.leave_up_down:
                transition[0].PlayGoUpLeave(callback);
                transition[1].PlayGoDownLeave(Nothing);
                break;
        }
    }

    private void Animate(string state, Action callback)
    {
        for (int i = 0; i < animators.Length; i++)
            animators[i].Activate(state, i == 0 ? callback : Nothing);
    }

    private static void Nothing() { }
}
