namespace Sevens.Economy;

/// <summary>Makes the formation under the marker the team's, and moves the shirts on the board to its places.</summary>
public sealed class GetTargetUIIconFormation : MarkerReader
{
    private const float MoveSeconds = 0.5f;

    /// <summary>Text colour of the chosen formation, and of the others.</summary>
    public Color selectColor = Color.White, originalColor = Color.White;

    /// <summary>For each formation, each footballer's place on the board.</summary>
    public Vector2[][] formation = [];

    /// <summary>The shirts, the goalkeeper's first.</summary>
    public RectTransform[] avatars = [];

    /// <summary>Optional: the coach's advice on the formation.</summary>
    public Label? advice;

    private readonly List<Tween> moves = [];

    // The shirts stand in the saved formation while the strip scrolls to it.
    protected override void OnEnabled() => ShowOnBoard(PlayerSaveData.Instance.formationSelected, 0);

    protected override void Mark(SceneObject cell, bool isChosen)
    {
        var card = cell.Get<IconFormationsHandler>()!;
        card.description?.Color = isChosen ? selectColor : originalColor;
        card.button!.Look = Style.Look(isChosen ? "button_main" : "button");
    }

    protected override void Choose(SceneObject cell)
    {
        var card = cell.Get<IconFormationsHandler>()!;
        card.OnSelect();
        ShowOnBoard(ItemId.Number(card.itemID), MoveSeconds);
    }

    private void ShowOnBoard(int number, float seconds)
    {
        number = Math.Clamp(number, 0, formation.Length - 1);
        moves.ForEach(static move => move.Stop());
        moves.Clear();
        for (int i = 0; i < avatars.Length; i++)
            moves.Add(Tweens.Move(avatars[i], formation[number][i], seconds));
        advice?.Say($"formations/{number}");
    }
}
