namespace Sevens.Engine;

/// <summary>Base class of automatic layouts: assigns each child a rectangle. Inactive children take no space.</summary>
public abstract class LayoutGroup : Component, ISized
{
    /// <summary>Padding in canvas units: left, bottom, right, top.</summary>
    public Vector4 Padding { get; set => Change(ref field, value); }

    /// <summary>Gap between children, in canvas units.</summary>
    public Vector2 Spacing { get; set => Change(ref field, value); }

    /// <summary>Resizes the group to fit its children.</summary>
    public bool FitsContent { get; set => Change(ref field, value); }

    Vector2? ISized.WantedSize(float width) => FitsContent && Enabled ? SizeFor((RectTransform)Transform, width) : null;

    /// <summary>Sets the slot of each active child.</summary>
    internal abstract void AssignSlots(RectTransform own, Vector2 size);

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
