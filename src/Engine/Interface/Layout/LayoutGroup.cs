namespace Sevens.Engine;

/// <summary>Gives each child its room. Hidden and destroyed children take none.</summary>
public abstract class LayoutGroup : Component, ISized
{
    /// <summary>Free room inside its edges: left, bottom, right, top.</summary>
    public Vector4 Padding { get; set => Change(ref field, value); }

    /// <summary>Between neighbours.</summary>
    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>It grows and shrinks with its children.</summary>
    public bool FitsContent { get; set => Change(ref field, value); }

    Vector2? ISized.WantedSize(float width) => FitsContent && Enabled ? SizeFor((RectTransform)Transform, width) : null;

    /// <summary>Sets the slot of each active child.</summary>
    internal abstract void GiveSlots(RectTransform own, Vector2 size);

    private protected abstract Vector2 SizeFor(RectTransform own, float width);

    protected override void OnEnabled() => (Transform as RectTransform)?.ContentChanged();

    protected override void OnDisabled() => (Transform as RectTransform)?.ContentChanged();

    private protected void Change<T>(ref T field, T value)
    {
        field = value;
        (Object?.Transform as RectTransform)?.ContentChanged();
    }

    private protected static RectTransform? ActiveChild(RectTransform own, int i) =>
        own.ChildAt(i) is RectTransform { Object.Active: true } child ? child : null;
}
