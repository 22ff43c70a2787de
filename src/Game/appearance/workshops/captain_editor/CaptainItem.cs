namespace Sevens.Appearance;

/// <summary>An item button of the captain editor.</summary>
public sealed class CaptainItem : Component
{
    public Label name = null!;
    public Image image = null!;

    /// <summary>Shows the price.</summary>
    public Label status = null!;

    /// <summary>Raised with <see cref="ID"/> by a press.</summary>
    public IntEvent action = new();

    /// <summary>Its index in its list.</summary>
    public int ID;

    public bool buyed;
    public bool equiped;

    public void Initialize(CaptainContentItem content, int index)
    {
        (name.Text, image.Sprite, status.Text) = (content.name, content.image, content.price.ToString());
        (ID, action, Object.Name) = (index, new IntEvent(), $"item {index}");
    }

    public void OnClick() => action.Invoke(ID);

    public void Buy() => buyed = true;

    public void Equip() => equiped = true;
}
