namespace Sevens.Appearance;

/// <summary>The strip of shirt numbers. It opens on the saved number; <see cref="GetTargetUIText"/> applies the choice.</summary>
public sealed class TShirtNumbers : ToolHandler
{
    /// <summary>It offers the numbers from 0 to one less than this.</summary>
    public int itemCount = 1;

    /// <summary>Template of a cell: a button with a <see cref="UITextHandler"/>.</summary>
    public RectTransform instantiateObject = null!;

    public List<RectTransform> items = [];

    /// <summary>The cell of the number that the captain wears; null until the strip is built.</summary>
    public Button? WornButton => scroller!.ButtonAt(PlayerSaveData.Instance.camisetaNumber);

    public override int GetButtonsLength() => itemCount;

    public override void Start()
    {
        items.Clear();
        base.Start();
        OpenOnSavedNumber();
    }

    // The cells stay between showings, but the record may have been replaced meanwhile.
    protected override void OnEnabled()
    {
        if (items.Count > 0)
            OpenOnSavedNumber();
    }

    private void OpenOnSavedNumber()
    {
        float number = PlayerSaveData.Instance.camisetaNumber;
        window!.Object.Get<Strip>()!.OpenAt((number + number / itemCount) / itemCount);
    }

    // The grid's scroller links each cell to its neighbours.
    public override RectTransform HandleInstantiate(int i)
    {
        var cell = Copy(instantiateObject);
        cell.Object.Name = cell.Object.Get<UITextHandler>()!.text.Text = i.ToString();
        items.Add(cell);
        return cell;
    }
}
