/*
 * Keeps one tab open and matches the pages, button looks and label colours to current. Clicks
 * arrive through Choose, and the Previous and Next actions through Turn, which ends in Choose.
 * Choose calls Show and then moves the focus into the page; OnEnabled calls Show alone.
 */
namespace Sevens.App;

/// <summary>The row of tabs in the settings. Each opening begins on the first.</summary>
public sealed class SettingsTabs : Component
{
    public SettingsManager settings = null!;

    /// <summary><c>Show</c> is an optional extra step when the tab opens.</summary>
    public List<(Button Button, ScreenLayout Page, Action? Show)> tabs = [];

    private int current;

    public void Turn(int by)
    {
        // Wraps round and skips hidden tabs; adding Count keeps the sum from going negative. With
        // five tabs and the last one hidden, -1 from 0 gives 4, then 3. At least one button must
        // be active for the loop to end.
        int next = current;
        do
            next = (next + by + tabs.Count) % tabs.Count;
        while (!tabs[next].Button.Object.Active);
        Choose(next);
    }

    public void Choose(int index)
    {
        Show(index);
        NavigableButttonManager.Instance.FindAndSelect(tabs[index].Page.First, "right", 0);
    }

    protected override void OnEnabled() => Show(0);

    protected override void OnLateFrame()
    {
        for (int i = 0; i < tabs.Count; i++)
        {
            // Worked out in each frame, because the focus can move without a call to this class.
            var button = tabs[i].Button;
            button.Object.GetBelow<Label>(hidden: true)!.Color = Style.Color(i == current || Focus.Current == button ? "ink" : "cream");
        }
    }

    private void Show(int index)
    {
        current = index;
        // Closes the previous tab's panel and restores the list, so it must run before the tab's
        // own step, which may hide the list again.
        settings.ShowMainList();
        tabs[index].Show?.Invoke();
        for (int i = 0; i < tabs.Count; i++)
        {
            tabs[i].Page.Object.Active = i == index;
            tabs[i].Button.Look = Style.Look(i == index ? "tab_on" : "tab");
        }
    }
}
