namespace Sevens.Menus;

/// <summary>An intro for a 3D main menu: two logo films, then the menu with the player's country. We have no such films.</summary>
public sealed class MenuTempMan : Component
{
    public Label countryName = null!;
    public Image countryFlag = null!;

    /// <summary>The scene starts the first film.</summary>
    public Film videoTavrel = null!, videoMirodane = null!;

    /// <summary>Hidden until both films have ended.</summary>
    public List<SceneObject> objectsToLoad = [];

    public List<MeshRenderer> banderas = [];
    public LockerDataContainer lockerData = null!;

    protected override void OnFirstFrame()
    {
        lockerData.SetBall();
        UISoundManager.Instance.Initialize();
        var country = OwnTeam.Country;
        countryName.Text = country.shortName;
        countryFlag.Sprite = country.LargeFlag;
        banderas.ForEach(flag => flag.Materials[0]!.Picture = country.banderaStadiumCortas);
        videoTavrel.Ended += EndTavrel;
        videoMirodane.Ended += EndMirodane;
        objectsToLoad.ForEach(thing => thing.Active = false);
    }

    private void EndTavrel(Film film) => videoMirodane.Play();

    private void EndMirodane(Film film)
    {
        videoTavrel.Object.Active = videoMirodane.Object.Active = false;
        objectsToLoad.ForEach(thing => thing.Active = true);
    }
}
