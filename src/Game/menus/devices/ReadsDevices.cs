namespace Sevens.Menus;

/// <summary>On a panel that reads the devices itself: the focus manager rests while it is shown, or one press would act twice.</summary>
public sealed class ReadsDevices : Component;
