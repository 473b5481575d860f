#pragma once

#include "engine/ProgramWide.h"
#include "engine/input/Pointer.h"

#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

// Brings what fingers, mouse and keyboard do to the widgets below them.
class Pointers {
public:
    static Pointers& Instance();

    // What the player does, in order; the widgets hear of it in the next frame.
    void Press(int id, Vector2 position);
    void Move(int id, Vector2 position);
    void Release(int id);
    void Cancel(int id); // the desktop has taken the touch for itself: it ends without a click
    void TurnWheel(Vector2 steps);

    // One switch, no counter. What came in the frame in which it goes off still arrives; then presses and
    // drags under way end without a click, and nothing arrives until it is on again.
    bool IsOn() const { return m_isOn && m_hold.expired(); }
    void SetOn(bool on) { m_isOn = on; }

    // Input is also off as long as anybody keeps one of these.
    std::shared_ptr<void> Hold();
    void DropHolds() { m_hold.reset(); }

    bool IsOverWidget(int id) const;

    // What a finger touches there: also a small widget that it just misses, but never in place of another, of
    // a list that can be dragged, or of the shade behind a window.
    static Ref<SceneObject> WidgetAt(Vector2 position);

    // Where the mouse or the last finger was; empty before any came.
    std::optional<Vector2> LastPosition() const { return m_lastPosition; }

    // What touches the screen, first come first, and also while input is off: for what is no widget.
    struct Touch {
        int Id;
        Vector2 Position;
    };
    const std::vector<Touch>& Touches() const { return m_touches; }

    // All that fingers and mouse did since the last frame, in order, whether input is on or not.
    enum class Act { Press, Move, Release, Wheel, Cancel };
    struct Input {
        Act What;
        int Id;
        Vector2 Where; // of a wheel its steps
    };
    const std::vector<Input>& FrameInputs() const { return m_frameInputs; }

    // What keys do in a text, besides writing.
    enum class TextKey { Left, Right, Start, End, Erase, EraseNext, MarkAll, Copy, Cut, Paste, Next, Submit };
    // Whoever takes typed text: the input field that was touched last.
    class TextTaker {
    public:
        virtual ~TextTaker() = default;
        virtual void OnText(const std::string& text) = 0;
        // What an input method holds ready and the player has yet to confirm; empty when there is none. Of
        // its characters, so many from `caret` on are the phrase that he is changing.
        virtual void OnComposing(const std::string& text, size_t caret, size_t phrase) = 0;
        virtual void OnTextKey(TextKey key, bool isMarking) = 0;
        virtual void OnFocusLost() = 0;
        virtual Rectangle CaretArea() const = 0; // on the screen
    };
    void Focus(Ref<Object> owner, TextTaker* taker);
    bool HasFocus() const { return static_cast<bool>(m_textOwner); }
    std::optional<Rectangle> CaretArea() const; // of the field that has the focus
    void Type(const std::string& text);
    void Compose(const std::string& text, int caret = -1, int phrase = 0); // -1: at its end
    bool IsComposing() const { return !m_composing.empty(); }          // a press anywhere confirms it, too
    void PressKey(std::optional<TextKey> key, bool isMarking = false); // null: a key that only writes

private:
    friend class ProgramWide<Pointers>;
    Pointers();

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
    std::weak_ptr<void> m_hold; // one that all share
    bool m_wasOn = true;
    std::optional<Vector2> m_lastPosition;
    std::vector<Input> m_inputs, m_frameInputs;
    std::vector<Touch> m_touches;
    std::vector<Contact> m_contacts;
    Ref<Object> m_textOwner;
    TextTaker* m_textTaker = nullptr;
    std::string m_composing, m_taken;
};

} // namespace Engine
