namespace Sevens.App;

/// <summary>Shows the player's level, and reports a level-up to the medals and missions.</summary>
public sealed class DivisionHandler : Component
{
    public Label? lvlText;
    public Label? divisionName;
    public Image? divisionImage;

    protected override void OnEnabled()
    {
        int level = PlayerSaveData.Instance.lvl;
        lvlText?.Say("menu/level", level.ToString());
        divisionName?.Key = Divisions.NameKey(level);
        divisionImage?.Sprite = Divisions.Badge(level);
        PlayerProgressData.newDivision();
    }
}
