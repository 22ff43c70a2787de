/*
 * Covers the screen with black, loads a scene and uncovers it again. Register supplies the
 * template that ScreenManager clones; StartTransition then runs Change, which steps through the
 * fade and destroys the object at the end.
 */
namespace Sevens.Menus;

/// <summary>A scene change behind a black fade of ten frames each way. The game uses the curtain instead.</summary>
public sealed class TransitionManager : Component
{
    internal const string Path = "UI/Transition";
    private const int Order = 3000, Steps = 10;

    private static readonly GameSlot<TransitionManager?> current = new();

    public enum TransitionState { Enter, Wait, Exit }

    /// <summary>
    /// Becomes null again once the last transition has destroyed its object.
    /// </summary>
    public static TransitionManager? instance => current.Value.Exists() ? current.Value : null;

    [NotCopied]
    public TransitionState transitionState { get; private set; }

    internal static void Register() => Resources.RegisterTemplate(Path, static root =>
    {
        RectTransform.Make("Cover", Canvas.Make("Canvas", Order, root).Object).Fill().Object.Add<Image>(static image => image.Color = Color.Clear);
        root.Add<TransitionManager>();
    });

    public void StartTransition(string targetScene)
    {
        current.Value = this;
        // The routine must outlive the old scene, or nothing would fade the cover out and remove
        // it.
        Object.KeepAcrossScenes();
        StartRoutine(Change(Object.GetBelow<Image>()!, targetScene));
    }

    private IEnumerator<Wait> Change(Image transitionImage, string targetScene)
    {
        // Step 0 is clear and step 10 fully black, so loading starts only behind a closed cover.
        for (int step = 0; step <= Steps; step++)
        {
            transitionImage.Color = Color.Black.Faded(step / (float)Steps);
            yield return Wait.NextFrame;
        }

        transitionState = TransitionState.Wait;
        yield return Wait.For(Scenes.Load(targetScene));
        transitionState = TransitionState.Exit;
        // Stops at step 1, an opacity of 0.1, since destroying the object removes the rest.
        for (int step = Steps; step > 0; step--)
        {
            transitionImage.Color = Color.Black.Faded(step / (float)Steps);
            yield return Wait.NextFrame;
        }

        Object.Destroy();
    }
}
