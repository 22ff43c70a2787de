namespace Sevens.Menus;

/// <summary>The header of a formation board: a country's flag and name, and its coach, who keeps moving in the pause.</summary>
public sealed class formacionesMenuIngameCountries : Component
{
    public Image flag = null!;
    public Label countryName = null!;
    public Figure DT = null!;
    public Label DTName = null!;

    public static formacionesMenuIngameCountries AddTo(ScreenLayout screen) => screen.Object.Add<formacionesMenuIngameCountries>(header =>
    {
        header.flag = screen.Find<Image>("flag");
        header.countryName = screen.Find<Label>("country");
        header.DT = screen.Find<Figure>("coach");
        header.DTName = screen.Find<Label>("coach name");
        header.DT.RealTime = true;
    });

    public void Show(ScriptableCountry country)
    {
        country.ShowOn(flag, countryName);
        Coaches.Greet(country, DT, DTName);
    }
}
