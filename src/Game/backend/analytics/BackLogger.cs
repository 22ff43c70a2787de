namespace Sevens.Backend;

/// <summary>The game-wide log call. In a developer scene that holds this component, the lines appear on the screen too.</summary>
public sealed class BackLogger : Component
{
    private static readonly GameSlot<Label?> txtPro = new();

    public Label? textFieldProToUse;

    public static void Log(object? value)
    {
        if (txtPro.Value.Exists())
            txtPro.Value.Text += $"\n{value}\n";
        Engine.Log.Info($"{value}");
    }

    public static void Clear()
    {
        if (txtPro.Value.Exists())
            txtPro.Value.Text = "";
    }

    /// <summary><see cref="Clear"/> for a button.</summary>
    public void wrapperClear() => Clear();

    protected override void OnCreated()
    {
        txtPro.Value = textFieldProToUse;
        Clear();
        Log("DEBUG BEGIN");
    }
}
