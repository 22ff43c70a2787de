namespace Sevens.Appearance;

/// <summary>Describes the panel on the right of a locker screen to the <see cref="LockerColumn"/>: its focus targets and hints.</summary>
public sealed class LockerPanel : Component
{
    public ScreensUIID screen;

    /// <summary>The piece with the figure that tries its items on.</summary>
    public ComponentUIID figurePiece = ComponentUIID.player_customization;

    /// <summary>Names the open place; null if the panel has fixed headings.</summary>
    public Label? title;

    /// <summary>Shows the items of the open place; null on the name screen.</summary>
    public ToolItemCreator? grid;

    /// <summary>Where the focus goes when a place is chosen.</summary>
    public Func<Selectable?> First = static () => null;

    /// <summary>Where the focus goes from the column to the right.</summary>
    public Func<Selectable?> Entry = static () => null;

    /// <summary>The button hints while the focus is in the panel, without "Back".</summary>
    public Func<string> hint = null!;

    public FigureView? Figure() => CaptainFigure.Of(figurePiece)?.view;

    /// <summary>The panel of a screen, while that is shown.</summary>
    public static LockerPanel? Of(ScreensUIID screen) => Scenes.FindAll<LockerPanel>().Find(panel => panel.screen == screen);

    // The grid is enabled after this, and builds itself then.
    protected override void OnEnabled()
    {
        var place = Scenes.Find<LockerColumn>()!.OpenPlace;
        title?.Say(place.TitleKey);
        grid?.initialOptions = place.kind;
    }

    /// <summary>Changes to another place of the same screen.</summary>
    public void Show(LockerPlace place)
    {
        title?.Say(place.TitleKey);
        if (grid != null && grid.initialOptions != place.kind)
            grid.OnAccessoryClick(place.kind);
    }
}
