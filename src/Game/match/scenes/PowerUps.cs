/*
 * Creates the "PowerUp" object with one component per kind of power-up, and two HUD columns that
 * show the active ones. AddTo assigns the icons, applies the tuning and then adds a column with a
 * single template slot at each side of the canvas.
 */
namespace Sevens.Match;

/// <summary>Builds the power-up components and the HUD slots that show the active ones.</summary>
internal static class PowerUps
{
    public static void AddTo(SceneBuilder scene, SceneObject canvas)
    {
        // PowerupsManager clones this object for the second team.
        var holder = scene.Add("PowerUp");
        holder.Tag = "PowerUp";
        holder.Add<PowerUp_Speed>(speed =>
        {
            speed.image = Icon("speed");
            speed.material = GoldenBoots;
        });
        holder.Add<PowerUp_Tackle>().image = Icon("tackle");
        holder.Add<PowerUp_SuperShoot>().image = Icon("super_shoot");
        holder.Add<PowerUp_PowerBar>().image = Icon("bar");
        holder.Add<PowerUp_Area>().image = Icon("double_goal");
        holder.Add<PowerUp_Test2>();
        holder.Add<PowerUp_Test3>();
        // Has to follow the additions above: Tuning throws a FormatException if the file names a
        // class that the object does not have.
        Tuning.Apply("PowerUp", holder);

        AddSlots(canvas, "PowerUpContainerLeft", side: 0);
        AddSlots(canvas, "PowerUpContainerRight", side: 1);
    }

    /// <summary>
    /// The kind completes the resource name: "speed" loads "Icons/power_speed".
    /// </summary>
    private static Texture Icon(string kind) => Resources.Need<Texture>("Icons/power_" + kind);

    private static Material GoldenBoots
    {
        get
        {
            var gold = Material.Person;
            gold.Color = Style.Color("sun");
            gold.Glow = 0.4f;
            return gold;
        }
    }

    /// <summary>Adds a side's column with one slot; <see cref="PowerupsManager"/> clones the rest.</summary>
    private static void AddSlots(SceneObject canvas, string name, int side)
    {
        // The offset mirrors the columns: 46 from the edge for side 0, and 46 - 92 = -46 for side
        // 1. The height of 560 has room for four slots of 128 with gaps of 8, which take 536.
        var container = RectTransform.Make(name, canvas).Pin(side, 0.5f, 46 - 92 * side, -8, 136, 560).Object;
        container.Tag = name;
        container.Add<VerticalGroup>(column => column.Spacing = new Vector2(0, 8));

        var slot = RectTransform.Make("Slot", container).Pin(0.5f, 0.5f, 0, 0, 136, 128).Object;
        // Lets pointer input pass through the icon, as the counter's plate does below.
        RectTransform.Make("Icon", slot).Pin(0, 1, 0, 0, 124, 124).Object.Add<RawImage>(icon => icon.CatchesPointer = false);
        var seconds = RectTransform.Make("Seconds", slot).Pin(1, 0, 0, 0, 50, 34).Object;
        seconds.Add<Image>(plate =>
        {
            plate.Sprite = Resources.Need<Sprite>("UI/counter");
            plate.CatchesPointer = false;
        });
        seconds.Add<Label>(label =>
        {
            label.Size = 30;
            label.Color = Color.White;
        });
    }
}
