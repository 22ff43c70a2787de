namespace Sevens.Engine;

/// <summary>Keyboard keys and mouse buttons. Letters are physical positions on a US keyboard (scan codes), so WASD works on every layout.</summary>
public enum Key
{
    A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    D0, D1, D2, D3, D4, D5, D6, D7, D8, D9,
    F1, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    Up, Down, Left, Right,
    Enter, Escape, Backspace, Delete, Space, Tab, Shift, Ctrl, Alt, Home, End, PageUp, PageDown,

    /// <summary>Any key without a name here.</summary>
    Other,

    MouseLeft, MouseRight, MouseMiddle,
}
