namespace Sevens.Economy;

/// <summary>
/// The card of something that the captain wears. A press puts an owned item on or takes it off; an item for sale is tried on and offered.
/// The yes/no pop-ups show one as a plain picture of what is bought.
/// </summary>
public sealed class IconItemHandler : StoreCard
{
    /// <summary>Not the numbers of <see cref="PlayerSaveData.state_type"/>.</summary>
    public enum state_type { toBuy, watchAd, equipped, owned, none }

    /// <summary>Further picture slots, for pictures of another shape.</summary>
    public Image[] otherImages = [];

    /// <summary>The slot in use: 0 is <see cref="StoreCard.image"/>, k the k-th of <see cref="otherImages"/>.</summary>
    public int imageType;

    public state_type state;
    public PlayerRotations? playerRotations;

    protected override void FindParts(SceneObject it)
    {
        base.FindParts(it);
        otherImages = [.. new[] { Part(it, "picture 1"), Part(it, "picture 2") }.Select(slot => slot?.Get<Image>()).OfType<Image>()];
    }

    public void SetState(int value) => state = (state_type)value;

    public void SetRotations(PlayerRotations rotations) => playerRotations = rotations;

    public void SetImageType(int type) => imageType = type;

    public override void SetImage(Sprite? sprite)
    {
        if (imageType <= otherImages.Length)
            Show(image, imageType == 0 ? sprite : null);
        for (int i = 0; i < otherImages.Length; i++)
            Show(otherImages[i], i + 1 == imageType ? sprite : null);
    }

    public override void OnClick() { }
}
