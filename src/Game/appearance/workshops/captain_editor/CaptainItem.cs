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
        name.Text = content.name;
        image.Sprite = content.image;
        status.Text = content.price.ToString();
        ID = index;
        action = new IntEvent();
        Object.Name = $"item {index}";
    }

    public void OnClick() => action.Invoke(ID);

    public void Buy() => buyed = true;

    public void Equip() => equiped = true;
}
