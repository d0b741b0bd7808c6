/*
 * Turns SDL events into calls to Input, and keeps the system's text input and mouse pointer in
 * step with the game. Window passes to Read the events that it does not handle itself, and calls
 * FollowCaret and FollowPointer in each step, after the world has moved on. Positions go through
 * the Letterbox, from pixels of the window to the game's screen; mouse and caret also need the
 * pixel density, because SDL measures them in window units. The mouse reports as touch 0, and
 * fingers use their index in a list.
 */
using System.Numerics;
using SDL;
using Zoqa.Engine.UI;
using static SDL.SDL3;

namespace Zoqa.Engine;

/// <summary>Passes the events of a window to <see cref="Input"/>, as touches, keys and text.</summary>
sealed unsafe class WindowInput
{
    readonly SDL_Window* window;
    /// <summary>
    /// The index is the touch id, and default marks a free place. Places are never removed, because
    /// that would shift the ids of fingers still down. If fingers 0 and 1 are down and 0 lifts, the
    /// other stays 1 and the next finger becomes 0.
    /// </summary>
    readonly List<SDL_FingerID> fingers = [];
    /// <summary>
    /// The place last sent to SDL, in window units, so that an unmoved caret causes no call.
    /// </summary>
    Vector2 lastCaret;
    /// <summary>
    /// Created when the pointer first changes, then reused.
    /// </summary>
    SDL_Cursor* hand;
    bool isHand;

    public WindowInput(SDL_Window* window)
    {
        this.window = window;
        // Otherwise SDL would also report touches as mouse events, and a tap would count twice.
        SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");
    }

    /// <summary>
    /// Tells the system where the player is typing, if anywhere. It shows on-screen keyboards and the suggestions of input
    /// methods there.
    /// </summary>
    public void FollowCaret(Letterbox box)
    {
        // This runs in each step, so text input is started and stopped only if its state differs.
        if (Input.CaretPosition is not { } caret)
        {
            if (SDL_TextInputActive(window))
                SDL_StopTextInput(window);
            return;
        }
        if (!SDL_TextInputActive(window))
            SDL_StartTextInput(window);
        // ToWindow gives pixels, but SDL expects window units: at a density of 2, pixel 300
        // becomes 150.
        var place = box.ToWindow(caret) / SDL_GetWindowPixelDensity(window);
        if (place == lastCaret)
            return;
        lastCaret = place;
        var area = new SDL_Rect { x = (int)place.X, y = (int)place.Y, w = 1, h = 1 };
        SDL_SetTextInputArea(window, &area, 0);
    }

    /// <summary>Changes the mouse pointer to a hand over buttons, and back.</summary>
    public void FollowPointer()
    {
        if (isHand == (EventSystem.PointedAt != null))
            return;
        // The two differ here, so flipping brings isHand in line with what is pointed at.
        isHand = !isHand;
        if (hand == null)
            hand = SDL_CreateSystemCursor(SDL_SystemCursor.SDL_SYSTEM_CURSOR_POINTER);
        // If the system has no hand, the default pointer stays.
        SDL_SetCursor(isHand && hand != null ? hand : SDL_GetDefaultCursor());
    }

    public void Read(in SDL_Event e, Letterbox box)
    {
        switch (e.Type)
        {
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                Input.Move(0, ToScreen(e.motion.x, e.motion.y, box));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                // While captured, the mouse still reports to this window outside its edges, so a
                // drag goes on and its release is not missed.
                SDL_CaptureMouse(true);
                Press(0, ToScreen(e.button.x, e.button.y, box));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_LEFT:
                SDL_CaptureMouse(false);
                // Unlike a press, a release is reported over the bars too, so that a drag that
                // ends there is finished.
                Input.Release(0, ToScreen(e.button.x, e.button.y, box));
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when e.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                Input.KeyDown(Key.RightButton);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when e.button.Button == SDLButton.SDL_BUTTON_RIGHT:
                Input.KeyUp(Key.RightButton);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE:
                Input.Leave();
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                Input.Scroll(new(e.wheel.x, e.wheel.y));
                break;
            case SDL_EventType.SDL_EVENT_FINGER_DOWN or SDL_EventType.SDL_EVENT_FINGER_MOTION
                or SDL_EventType.SDL_EVENT_FINGER_UP or SDL_EventType.SDL_EVENT_FINGER_CANCELED:
                ReadFinger(e.Type, e.tfinger, box);
                break;
            // The system repeats the key-down event while a key is held. A held Backspace comes
            // through each time, a held Space only once; typed text arrives separately as text
            // input.
            case SDL_EventType.SDL_EVENT_KEY_DOWN when !e.key.repeat || Repeats(e.key.scancode):
                Input.KeyDown(KeyOf(e.key));
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP:
                Input.KeyUp(KeyOf(e.key));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Input.Type(e.text.GetText() ?? "");
                break;
        }
    }

    /// <summary>Reports a touch. Its id is the index of the finger, because the system's ids can be any numbers.</summary>
    void ReadFinger(SDL_EventType type, in SDL_TouchFingerEvent finger, Letterbox box)
    {
        var id = fingers.IndexOf(finger.fingerID);
        if (id < 0)
        {
            // A finger not yet known takes the first free place, or a new one at the end.
            id = fingers.IndexOf(default);
            if (id < 0)
            {
                id = fingers.Count;
                fingers.Add(default);
            }
            fingers[id] = finger.fingerID;
        }
        // SDL gives fingers as fractions of the window, so 0.5 in a box 1080 pixels wide is pixel
        // 540. The density is not needed, as the box is already in pixels.
        var position = box.ToScreen(finger.x * box.Width, finger.y * box.Height);
        if (type == SDL_EventType.SDL_EVENT_FINGER_DOWN)
            Press(id, position);
        else if (type == SDL_EventType.SDL_EVENT_FINGER_MOTION)
            Input.Move(id, position);
        else
        {
            if (type == SDL_EventType.SDL_EVENT_FINGER_UP)
                Input.Release(id, position);
            else
                Input.Cancel(id);
            // Freed only after the report, which still needs the id.
            fingers[id] = default;
        }
    }

    /// <summary>
    /// Reports a press to the game, except on the bars beside it, because there may be hidden objects behind them.
    /// </summary>
    static void Press(int id, Vector2 position)
    {
        // Clamping changes any position outside the screen, so equality means inside, edges
        // included. On a screen 1080 wide, an x of -20 becomes 0 and the press is dropped.
        if (position == Vector2.Clamp(position, Vector2.Zero, Screen.Size))
            Input.Press(id, position);
    }

    Vector2 ToScreen(float x, float y, Letterbox box)
    {
        // Asked each time, because the density can change when the window moves to another
        // display.
        var density = SDL_GetWindowPixelDensity(window);
        return box.ToScreen(x * density, y * density);
    }

    /// <summary>Whether the key switches between a window and the full screen: F11 or Alt+Enter.</summary>
    public static bool SwitchesFullScreen(in SDL_KeyboardEvent key)
    {
        var isAltEnter = key.scancode == SDL_Scancode.SDL_SCANCODE_RETURN && (key.mod & SDL_Keymod.SDL_KMOD_ALT) != 0;
        // Repeats are left out, or holding the key would switch back and forth.
        return !key.repeat && (isAltEnter || key.scancode == SDL_Scancode.SDL_SCANCODE_F11);
    }

    /// <summary>
    /// Whether holding the key down repeats it. Only for keys that move the caret or a list, or that delete text.
    /// </summary>
    static bool Repeats(SDL_Scancode code) =>
        KeyOf(code) is Key.Backspace or Key.Delete or Key.Left or Key.Right or Key.Up or Key.Down or Key.PageUp or Key.PageDown;

    /// <summary>Translates a key: by its label if that is a Latin letter, otherwise by its position on the keyboard.</summary>
    static Key KeyOf(in SDL_KeyboardEvent key) => key.key is >= SDL_Keycode.SDLK_A and <= SDL_Keycode.SDLK_Z
        ? Key.A + (int)(key.key - SDL_Keycode.SDLK_A)
        : KeyOf(key.scancode);

    /// <summary>
    /// Goes by position, so it also serves keyboards whose labels are not Latin letters. The ranges
    /// count on both enums having the same order: the scancode of 3 is two after that of 1, which
    /// gives D1 + 2. Zero has its own case because its scancode follows 9. Left and right modifiers
    /// become one key, and the Windows or Command key counts as Control.
    /// </summary>
    static Key KeyOf(SDL_Scancode code) => code switch
    {
        >= SDL_Scancode.SDL_SCANCODE_A and <= SDL_Scancode.SDL_SCANCODE_Z => Key.A + (code - SDL_Scancode.SDL_SCANCODE_A),
        SDL_Scancode.SDL_SCANCODE_0 => Key.D0,
        >= SDL_Scancode.SDL_SCANCODE_1 and <= SDL_Scancode.SDL_SCANCODE_9 => Key.D1 + (code - SDL_Scancode.SDL_SCANCODE_1),
        >= SDL_Scancode.SDL_SCANCODE_F1 and <= SDL_Scancode.SDL_SCANCODE_F12 => Key.F1 + (code - SDL_Scancode.SDL_SCANCODE_F1),
        SDL_Scancode.SDL_SCANCODE_RETURN or SDL_Scancode.SDL_SCANCODE_KP_ENTER => Key.Enter,
        SDL_Scancode.SDL_SCANCODE_ESCAPE => Key.Escape,
        SDL_Scancode.SDL_SCANCODE_BACKSPACE => Key.Backspace,
        SDL_Scancode.SDL_SCANCODE_TAB => Key.Tab,
        SDL_Scancode.SDL_SCANCODE_SPACE => Key.Space,
        SDL_Scancode.SDL_SCANCODE_DELETE => Key.Delete,
        SDL_Scancode.SDL_SCANCODE_HOME => Key.Home,
        SDL_Scancode.SDL_SCANCODE_END => Key.End,
        SDL_Scancode.SDL_SCANCODE_PAGEUP => Key.PageUp,
        SDL_Scancode.SDL_SCANCODE_PAGEDOWN => Key.PageDown,
        SDL_Scancode.SDL_SCANCODE_LEFT => Key.Left,
        SDL_Scancode.SDL_SCANCODE_RIGHT => Key.Right,
        SDL_Scancode.SDL_SCANCODE_UP => Key.Up,
        SDL_Scancode.SDL_SCANCODE_DOWN => Key.Down,
        SDL_Scancode.SDL_SCANCODE_LSHIFT or SDL_Scancode.SDL_SCANCODE_RSHIFT => Key.Shift,
        SDL_Scancode.SDL_SCANCODE_LCTRL or SDL_Scancode.SDL_SCANCODE_RCTRL
            or SDL_Scancode.SDL_SCANCODE_LGUI or SDL_Scancode.SDL_SCANCODE_RGUI => Key.Control,
        SDL_Scancode.SDL_SCANCODE_LALT or SDL_Scancode.SDL_SCANCODE_RALT => Key.Alt,
        SDL_Scancode.SDL_SCANCODE_GRAVE => Key.BackQuote,
        SDL_Scancode.SDL_SCANCODE_MINUS => Key.Minus,
        SDL_Scancode.SDL_SCANCODE_EQUALS => Key.Equals,
        _ => Key.None,
    };
}
