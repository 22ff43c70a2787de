namespace Sevens.App;

/// <summary>Starts a state of the animator on its object and calls back when the animator has moved on from it.</summary>
public sealed class AnimatorCallbackHandler : Component
{
    private Action? callback;
    private string currentAnimation = "";

    private Animator animator => Object.Get<Animator>()!;

    public void Activate(string s, Action cb)
    {
        callback = cb;
        currentAnimation = s;
        animator.FadeTo(s);
    }

    // Hiding resets the animator, which would look like the end of the state when the object is shown again.
    protected override void OnDisabled() => callback = null;

    protected override void OnFrame()
    {
        if (callback is not { } done || animator.IsIn(currentAnimation))
            return;
        callback = null;
        done();
    }
}
