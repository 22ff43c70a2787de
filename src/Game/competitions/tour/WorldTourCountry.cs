namespace Sevens.Competitions;

/// <summary>One stop on the world tour's map: locked, next to play, or beaten.</summary>
public sealed class WorldTourCountry : Component
{
    // Flag diameters in canvas units.
    private const float LockedSize = 58, UnlockedSize = 104, WinSize = 74;

    public ScriptableCountry country = null!;
    public Image lockedImage = null!;
    public Image unlockedImage = null!;
    public Image winImage = null!;
    public Image bandera = null!;

    /// <summary>The dots that lead here from the previous stop.</summary>
    public Image[] route = [];

    protected override void OnCreated() => bandera.Sprite = country.uiFlag;

    public void SetLocked() => Show(lockedImage, LockedSize);

    public void SetUnlocked() => Show(unlockedImage, UnlockedSize);

    public void SetWinned() => Show(winImage, WinSize);

    private void Show(Image look, float flagSize)
    {
        foreach (var image in new[] { lockedImage, unlockedImage, winImage })
            image.Object.Active = image == look;
        ((RectTransform)bandera.Transform).SizeDelta = new Vector2(flagSize);
        foreach (var dot in route)
            dot.Color = Style.Color(look == lockedImage ? "stone" : "tomato");
    }
}
