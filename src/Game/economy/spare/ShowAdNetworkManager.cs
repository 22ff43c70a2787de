namespace Sevens.Economy;

/// <summary>A group of labels that show the same text, such as the name of an advert network.</summary>
public sealed class ShowAdNetworkManager : Component
{
    public List<Label> texts = [];

    public void setText(string textToSet) => texts.ForEach(label => label.Text = textToSet);
}
