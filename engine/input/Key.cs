namespace ENGINE.INPUT;

/// <summary>The keys of the keyboard by their place on it, so that movement lies the same way on every layout.</summary>
public enum Key
{
    NONE = 0,
    SPACE = 32, APOSTROPHE = 39, COMMA = 44, MINUS = 45, PERIOD = 46, SLASH = 47,
    DIGIT_0 = 48, DIGIT_1, DIGIT_2, DIGIT_3, DIGIT_4, DIGIT_5, DIGIT_6, DIGIT_7, DIGIT_8, DIGIT_9,
    SEMICOLON = 59, EQUAL = 61,
    A = 65, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
    LEFT_BRACKET = 91, BACKSLASH = 92, RIGHT_BRACKET = 93, GRAVE = 96,
    ESCAPE = 256, ENTER, TAB, BACKSPACE, INSERT, DELETE, RIGHT, LEFT, DOWN, UP, PAGE_UP, PAGE_DOWN, HOME, END,
    CAPS_LOCK = 280, SCROLL_LOCK, NUM_LOCK, PRINT_SCREEN, PAUSE,
    F1 = 290, F2, F3, F4, F5, F6, F7, F8, F9, F10, F11, F12,
    PAD_0 = 320, PAD_1, PAD_2, PAD_3, PAD_4, PAD_5, PAD_6, PAD_7, PAD_8, PAD_9,
    PAD_DECIMAL = 330, PAD_DIVIDE, PAD_MULTIPLY, PAD_SUBTRACT, PAD_ADD, PAD_ENTER, PAD_EQUAL,
    LEFT_SHIFT = 340, LEFT_CONTROL, LEFT_ALT, LEFT_SUPER, RIGHT_SHIFT, RIGHT_CONTROL, RIGHT_ALT, RIGHT_SUPER, MENU,
}

public enum PointerButton { LEFT, RIGHT, MIDDLE, SIDE, EXTRA, FORWARD, BACK }

/// <summary>The buttons of a gamepad; the four of the right thumb by where they lie.</summary>
public enum GamepadButton
{
    NONE = 0,
    PAD_UP, PAD_RIGHT, PAD_DOWN, PAD_LEFT,
    NORTH, EAST, SOUTH, WEST,
    LEFT_SHOULDER, LEFT_TRIGGER, RIGHT_SHOULDER, RIGHT_TRIGGER,
    SELECT, HOME, START,
    LEFT_STICK, RIGHT_STICK,
}
