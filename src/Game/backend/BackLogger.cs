namespace Sevens.Backend;

/// <summary>Shows log lines on the screen, in scenes made for testers. Elsewhere they only go into the log.</summary>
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

    protected override void OnCreated()
    {
        txtPro.Value = textFieldProToUse;
        Clear();
        Log("DEBUG BEGIN");
    }
}
