namespace Sevens.Engine;

/// <summary>Narrows a plate by the room that its label leaves unused, so that it fits the text in every language.</summary>
internal sealed class PlateFitter : Component
{
    private Label label = null!;

    /// <summary>Units of the plate to the left and right of the label.</summary>
    private float padding;

    /// <summary>The plate's parts then keep their distance from its left edge.</summary>
    /// <param name="keepsLeftEdge">Otherwise it keeps its centre.</param>
    public static void AddTo(RectTransform plate, Label label, bool keepsLeftEdge)
    {
        var toCentre = new Vector2(plate.SizeDelta.X / 2, 0);
        for (int i = 0; i < plate.ChildCount; i++)
        {
            var part = (RectTransform)plate.ChildAt(i);
            var at = part.AnchoredPosition + toCentre;
            part.AnchorMin = part.AnchorMax = new Vector2(0, 0.5f);
            part.AnchoredPosition = at;
        }

        if (keepsLeftEdge)
        {
            plate.AnchoredPosition -= toCentre;
            plate.Pivot = new Vector2(0, 0.5f);
        }

        plate.Object.Add<PlateFitter>(fitter =>
        {
            fitter.label = label;
            fitter.padding = plate.SizeDelta.X - ((RectTransform)label.Transform).SizeDelta.X;
        });
    }

    protected override void OnLateFrame()
    {
        var plate = (RectTransform)Transform;
        float width = label.TextSize.X + padding;
        if (width != plate.SizeDelta.X)
            plate.SizeDelta = plate.SizeDelta with { X = width };
    }
}
