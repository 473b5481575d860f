#pragma once

#include "engine/ProgramWide.h"
#include "engine/input/Pointer.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

// Passes touch, mouse and keyboard input on to widgets.
class InputDispatcher {
public:
    static InputDispatcher& Instance();

    // The player's input, in order. Widgets receive it in the next frame.
    void Press(int id, Vector2 position);
    void Move(int id, Vector2 position);
    void Release(int id);
    void Cancel(int id); // the desktop has taken the touch for itself: it ends without a click
    void TurnWheel(Vector2 steps);

    // A plain switch, not a counter. Input of the frame in which it is turned off still arrives. Then current
    // presses and drags end without a click, and nothing more arrives until it is on again.
    bool IsOn() const { return m_isOn && m_inputBlock.expired(); }
    void SetOn(bool on) { m_isOn = on; }

    // Input is also off for as long as anything keeps the returned pointer, or until UnblockInput.
    std::shared_ptr<void> BlockInput();
    void UnblockInput() { m_inputBlock.reset(); }

    bool IsOverWidget(int id) const;

    // Returns the widget that a touch at this position hits. A touch just beside a small widget also counts,
    // unless it would otherwise go to another widget, a scrollable list or the shade behind a window.
    static Ref<SceneObject> WidgetAt(Vector2 position);

    // Where the mouse or the last finger was; empty before the first input.
    std::optional<Vector2> LastPosition() const { return m_lastPosition; }

    // All current touches, oldest first, even while input is off. For code other than widgets.
    struct Touch {
        int Id;
        Vector2 Position;
    };
    const std::vector<Touch>& Touches() const { return m_touches; }

    // All touch and mouse input since the last frame, in order, whether input is on or off.
    enum class Act { Press, Move, Release, Wheel, Cancel };
    struct Input {
        Act What;
        int Id;
        Vector2 Where; // for the wheel: its steps
    };
    const std::vector<Input>& FrameInputs() const { return m_frameInputs; }

    // What keys do in a text field, apart from typing characters.
    enum class TextKey {
        Left,
        Right,
        Start,
        End,
        Erase,
        EraseNext,
        SelectAll,
        Copy,
        Cut,
        Paste,
        Next,
        Submit
    };
    // Receives typed text: the input field that was touched last.
    class TextListener {
    public:
        virtual ~TextListener() = default;
        virtual void OnText(const std::string& text) = 0;
        // Text that the player is composing with an input method and has not confirmed yet; empty when there
        // is none. The phrase being changed starts at `caret` and has `phrase` characters.
        virtual void OnComposing(const std::string& text, size_t caret, size_t phrase) = 0;
        virtual void OnTextKey(TextKey key, bool isSelecting) = 0;
        virtual void OnFocusLost() = 0;
        virtual Rectangle CaretArea() const = 0; // on the screen
    };
    void Focus(Ref<Object> owner, TextListener* listener);
    bool HasFocus() const { return static_cast<bool>(m_textOwner); }
    std::optional<Rectangle> CaretArea() const; // of the field that has the focus
    void Type(const std::string& text);
    void Compose(const std::string& text, int caret = -1, int phrase = 0); // -1: at its end
    bool IsComposing() const { return !m_composing.empty(); } // a press anywhere also confirms the text
    void PressKey(std::optional<TextKey> key, bool isSelecting = false); // null: a key that only types

private:
    friend class ProgramWide<InputDispatcher>;
    InputDispatcher();

    struct Contact {
        Pointer State;
        Ref<SceneObject> Over, Pressed, Clickable, Dragged;
        Vector2 Grip; // where on the clickable the finger came down
        bool IsDown = false;
    };

    void Deliver();
    void Handle(const Input& input);
    void HandlePress(Contact& contact);
    void HandleMove(Contact& contact);
    void HandleRelease(Contact& contact, bool isCancelled);
    static bool IsStillOn(const Contact& contact);
    void SetOver(Contact& contact, Ref<SceneObject> over);
    Contact& ContactOf(int id);

    bool m_isOn = true;
    std::weak_ptr<void> m_inputBlock; // shared by all callers of BlockInput
    bool m_wasOn = true;
    std::optional<Vector2> m_lastPosition;
    std::vector<Input> m_inputs, m_frameInputs;
    std::vector<Touch> m_touches;
    std::vector<Contact> m_contacts;
    Ref<Object> m_textOwner;
    TextListener* m_textListener = nullptr;
    std::string m_composing, m_confirmedText;
};

} // namespace Engine
