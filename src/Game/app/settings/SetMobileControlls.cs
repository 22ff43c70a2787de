namespace Sevens.App;

/// <summary>The setting for full or simplified controls. It applies from the next match.</summary>
public class SetMobileControlls : Component
{
    public void SetControllsEasy(bool easy) => PlayerSaveData.Instance.easyController = easy;
}
