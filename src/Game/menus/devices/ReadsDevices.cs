namespace Sevens.Menus;

/// <summary>
/// Marks a panel that polls input itself. Focus navigation is suspended while it is shown, or one press would act
/// twice.
/// </summary>
public sealed class ReadsDevices : Component;
