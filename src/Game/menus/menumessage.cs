namespace Sevens.Menus;

/// <summary>A message with one or two lines and up to two answers.</summary>
public class menumessage : Component
{
    public Label text = null!;
    public Label text2 = null!;

    public void setText(string message) => text.Text = message;

    public void setSecondText(string message) => text2.Text = message;

    public void OnRewind() => Object.Active = false;
}
