namespace Sevens.Appearance;

// Types without behaviour of their own that no scene uses.

/// <summary>Builds a skeletal clip too, in spite of its name.</summary>
public sealed class AnimatorMovieClipContainer : SkeletalMovieClipContainer;

public sealed class MovieClipColorizer;

public sealed class MovieClipsImporter : Component;

public sealed class SkinnerParser : Component;

public sealed class GetCustomizableChildren : Component;
