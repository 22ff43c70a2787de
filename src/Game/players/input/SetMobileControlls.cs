namespace Sevens.Players;

/// <summary>The choice between the full and the simplified pad. It counts from the next match on.</summary>
public class SetMobileControlls : Component
{
    public void SetControllsEasy(bool easy) => PlayerSaveData.Instance.easyController = easy;
}
