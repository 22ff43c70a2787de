namespace Sevens.Engine;

/// <summary>States, transitions and parameters, shared by all who move alike.</summary>
public sealed class AnimatorController;
