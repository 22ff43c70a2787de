namespace Sevens.Connection;

/// <summary>Writes the player's backend id into the label on its object.</summary>
public sealed class AutoWriteId : Component
{
    protected override void OnFirstFrame()
    {
        if (TavrelBack.Instance.CurrentPlayer is { } player)
            Object.Get<Label>()!.Text = player.hublineID;
    }
}
