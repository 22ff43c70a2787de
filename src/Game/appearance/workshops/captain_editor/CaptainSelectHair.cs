namespace Sevens.Appearance;

/// <summary>The captain editor's tab for haircuts and their colour. A haircut shows at once, bought or not.</summary>
public sealed class CaptainSelectHair : CaptainCustomizeSection
{
    /// <summary>One child for each hair colour.</summary>
    public SceneObject hairColorScrollContent = null!;

    protected override void Choose(int item) => SetHair(item);

    public void SetHair(int item)
    {
        CheckBuy(item);
        manager.jugador.pelo = item + 1;
        Dress();
    }

    /// <param name="position">0 to 1 along the colours.</param>
    public void SetHairColor(float position)
    {
        manager.jugador.colorPelo = Pick(hairColorScrollContent, position);
        Dress();
    }
}
