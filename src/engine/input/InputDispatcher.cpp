#include "engine/input/InputDispatcher.h"

#include "engine/Guard.h"
#include "engine/draw/Canvas.h"
#include "engine/draw/Graphic.h"
#include "engine/draw/Renderer.h"
#include "engine/stage/Stage.h"
#include "engine/text/Utf.h"

namespace Engine {
namespace {

constexpr float DragThreshold = 10; // a finger that moves less is only trembling

// Returns the object or its nearest ancestor that has such a listener.
template <class Listener> Ref<SceneObject> FindListener(Ref<SceneObject> object) {
    for (; object; object = object->Parent())
        if (object->GetComponent<Listener>()) return object;
    return {};
}

template <class Listener, class Notice> void Notify(const Ref<SceneObject>& object, Notice notice) {
    if (!object) return;
    const std::vector<Component*> components = object->Components(); // a copy: listeners may add components
    for (Component* component : components)
        if (auto* listener = dynamic_cast<Listener*>(component); listener && component->IsEnabled())
            Guard(component, [&] { notice(*listener); });
}

} // namespace

InputDispatcher& InputDispatcher::Instance() {
    static ProgramWide<InputDispatcher> s_dispatcher;
    return s_dispatcher.Get();
}

InputDispatcher::InputDispatcher() {
    Stage::Current().Join(Stage::Moment::Input, [this] { Deliver(); });
}

void InputDispatcher::Press(int id, Vector2 position) {
    if (IsComposing()) { // a press confirms the text
        const std::string confirmed = m_composing;
        Type(confirmed);
        m_confirmedText = confirmed; // Type needs it if the input method sends the text again
    }
    m_inputs.push_back({Act::Press, id, position});
    m_touches.push_back({id, position});
}
void InputDispatcher::Move(int id, Vector2 position) {
    // A mouse moves many times per frame; only its last position matters.
    if (!m_inputs.empty() && m_inputs.back().What == Act::Move && m_inputs.back().Id == id)
        m_inputs.back().Where = position;
    else
        m_inputs.push_back({Act::Move, id, position});
    for (Touch& touch : m_touches)
        if (touch.Id == id) touch.Position = position;
}
void InputDispatcher::Release(int id) {
    m_inputs.push_back({Act::Release, id, {}});
    std::erase_if(m_touches, [id](const Touch& touch) { return touch.Id == id; });
}
void InputDispatcher::Cancel(int id) {
    Release(id);
    m_inputs.back().What = Act::Cancel;
}
void InputDispatcher::TurnWheel(Vector2 steps) {
    m_inputs.push_back({Act::Wheel, Pointer::Mouse, steps});
}

Ref<SceneObject> InputDispatcher::WidgetAt(Vector2 position) {
    const auto find = [position](float shareOfReach) {
        const Ref<Graphic> touched = Renderer::Instance().TopmostAt(position, shareOfReach);
        return touched ? Ref<SceneObject>(touched->Host()) : Ref<SceneObject>();
    };
    const Ref<SceneObject> hit = find(0);
    for (const float share : {0.5f, 1.0f}) { // half the reach first, to find the nearer of two widgets
        const Ref<SceneObject> nearby = find(share);
        if (nearby == hit) continue; // also when there is neither
        // A near miss counts only if nothing but the widget's own background would get the touch otherwise.
        const Ref<SceneObject> background = nearby->Parent();
        if (!hit || (FindListener<PressListener>(hit) == FindListener<PressListener>(background) &&
                     FindListener<DragListener>(hit) == FindListener<DragListener>(background)))
            return nearby;
    }
    return hit;
}

InputDispatcher::Contact& InputDispatcher::ContactOf(int id) {
    for (Contact& contact : m_contacts)
        if (contact.State.Id == id) return contact;
    m_contacts.emplace_back().State.Id = id;
    return m_contacts.back();
}

std::shared_ptr<void> InputDispatcher::BlockInput() {
    std::shared_ptr<void> block = m_inputBlock.lock();
    if (!block) {
        block = std::make_shared<char>(); // only its lifetime matters
        m_inputBlock = block;
    }
    return block;
}

void InputDispatcher::Deliver() {
    m_frameInputs = std::exchange(m_inputs, {});
    if (!IsOn()) {
        if (m_wasOn)
            for (Contact& contact : m_contacts) HandleRelease(contact, /*isCancelled=*/true);
        m_wasOn = false;
        return;
    }
    m_wasOn = true;
    const std::vector<Input> inputs = m_frameInputs; // a copy: a listener may step the stage
    for (const Input& input : inputs) Handle(input);
}

void InputDispatcher::Handle(const Input& input) {
    Contact contact = ContactOf(input.Id); // a copy: handlers may add contacts
    if (input.What == Act::Press || input.What == Act::Move) {
        contact.State.Moved = input.Where - contact.State.Position;
        contact.State.Position = input.Where;
        m_lastPosition = input.Where;
        SetOver(contact, WidgetAt(input.Where));
    }
    switch (input.What) {
    case Act::Press:
        HandlePress(contact);
        break;
    case Act::Move:
        HandleMove(contact);
        break;
    case Act::Release:
    case Act::Cancel:
        HandleRelease(contact, input.What == Act::Cancel);
        break;
    case Act::Wheel:
        contact.State.Wheel = input.Where;
        SetOver(contact, WidgetAt(contact.State.Position)); // a list may have opened below the resting mouse
        Notify<WheelListener>(FindListener<WheelListener>(contact.Over),
                              [&](WheelListener& listener) { listener.OnWheel(contact.State); });
        break;
    }
    ContactOf(input.Id) = contact;
}

void InputDispatcher::SetOver(Contact& contact, Ref<SceneObject> over) {
    if (over == contact.Over) return;
    const Ref<SceneObject> exited = FindListener<HoverListener>(contact.Over);
    const Ref<SceneObject> entered = FindListener<HoverListener>(over);
    contact.Over = over;
    if (exited == entered) return;
    Notify<HoverListener>(exited, [&](HoverListener& listener) { listener.OnExit(contact.State); });
    Notify<HoverListener>(entered, [&](HoverListener& listener) { listener.OnEnter(contact.State); });
}

void InputDispatcher::HandlePress(Contact& contact) {
    contact.IsDown = true;
    contact.State.IsDragging = false;
    contact.State.PressedAt = contact.State.Position;
    contact.State.Target = contact.Over;
    contact.Pressed = FindListener<PressListener>(contact.Over);
    contact.Clickable = FindListener<ClickListener>(contact.Over);
    contact.Dragged = FindListener<DragListener>(contact.Over);
    if (contact.Clickable) contact.Grip = Canvas::ScreenToLocal(contact.State.Position, *contact.Clickable);
    // A press on nothing clickable ends the input of text.
    if (m_textOwner && !contact.Clickable) Focus(/*owner=*/{}, /*listener=*/nullptr);
    Notify<DragListener>(contact.Dragged, [&](DragListener& listener) { listener.OnTouched(contact.State); });
    Notify<PressListener>(contact.Pressed, [&](PressListener& listener) { listener.OnPress(contact.State); });
}

void InputDispatcher::HandleMove(Contact& contact) {
    if (!contact.IsDown || !contact.Dragged) return;
    if (!contact.State.IsDragging) {
        if ((contact.State.Position - contact.State.PressedAt).Length() < DragThreshold) return;
        contact.State.IsDragging = true;
        // Dragging a list, for example, is no click on the button where it began.
        if (contact.Dragged != contact.Clickable) contact.Clickable = {};
        Notify<DragListener>(contact.Dragged,
                             [&](DragListener& listener) { listener.OnDragBegin(contact.State); });
    }
    Notify<DragListener>(contact.Dragged, [&](DragListener& listener) { listener.OnDrag(contact.State); });
}

// Whether the release is a click on the pressed widget. It isn't if a window has opened over it meanwhile. It
// is if the widget itself has moved, such as a button that shrinks when pressed or slides in with its window,
// or if the finger has only trembled near the edge.
bool InputDispatcher::IsStillOn(const Contact& contact) {
    const auto isAt = [&](Vector2 place) {
        return contact.Clickable == FindListener<ClickListener>(WidgetAt(place));
    };
    if (isAt(contact.State.Position)) return true;
    // Tries again where the finger would be if the widget had taken it along.
    const SceneObject& widget = *contact.Clickable;
    const Vector2 grip = Canvas::WorldToScreen(widget.WorldTransform().Apply(contact.Grip), widget);
    const Vector2 moved = contact.State.Position - contact.State.PressedAt;
    const bool hasTrembled = moved.Length() < DragThreshold;
    return isAt(hasTrembled ? grip : grip + moved);
}

void InputDispatcher::HandleRelease(Contact& contact, bool isCancelled) {
    if (!contact.IsDown) return;
    contact.IsDown = false;
    Notify<PressListener>(contact.Pressed,
                          [&](PressListener& listener) { listener.OnRelease(contact.State); });
    if (contact.State.IsDragging)
        Notify<DragListener>(contact.Dragged,
                             [&](DragListener& listener) { listener.OnDragEnd(contact.State); });
    if (!isCancelled && contact.Clickable && IsStillOn(contact))
        Notify<ClickListener>(contact.Clickable,
                              [&](ClickListener& listener) { listener.OnClick(contact.State); });
    contact.State.IsDragging = false;
    contact.State.Target = contact.Pressed = contact.Clickable = contact.Dragged = {};
    const bool isFinger = contact.State.Id != Pointer::Mouse;
    if (isFinger) SetOver(contact, {}); // the mouse is still there
}

bool InputDispatcher::IsOverWidget(int id) const {
    return std::any_of(m_contacts.begin(), m_contacts.end(),
                       [id](const Contact& contact) { return contact.State.Id == id && contact.Over; });
}

void InputDispatcher::Focus(Ref<Object> owner, TextListener* listener) {
    if (owner == m_textOwner) return;
    m_composing.clear();
    const Ref<Object> lastOwner = std::exchange(m_textOwner, owner);
    TextListener* const lastListener = std::exchange(m_textListener, listener);
    if (lastOwner) Guard(lastOwner.Get(), [&] { lastListener->OnFocusLost(); });
}

void InputDispatcher::Type(const std::string& text) {
    m_composing.clear();
    // Some input methods send text again, in pieces, after a press has confirmed it.
    if (m_confirmedText.starts_with(text)) {
        m_confirmedText.erase(0, text.size());
        return;
    }
    m_confirmedText.clear();
    if (m_textOwner) Guard(m_textOwner.Get(), [&] { m_textListener->OnText(text); });
}
void InputDispatcher::Compose(const std::string& text, int caret, int phrase) {
    m_composing = text;
    if (!text.empty()) m_confirmedText.clear(); // new text, which Type must not ignore
    if (!m_textOwner) return;
    const int length = static_cast<int>(ToCharacters(text).size());
    const int start = caret < 0 ? length : std::min(caret, length);
    const int phraseLength = std::clamp(phrase, 0, length - start);
    Guard(m_textOwner.Get(), [&] {
        m_textListener->OnComposing(text, static_cast<size_t>(start), static_cast<size_t>(phraseLength));
    });
}
void InputDispatcher::PressKey(std::optional<TextKey> key, bool isSelecting) {
    m_confirmedText.clear(); // what comes from now on is typed by the player
    if (key && m_textOwner) Guard(m_textOwner.Get(), [&] { m_textListener->OnTextKey(*key, isSelecting); });
}

std::optional<Rectangle> InputDispatcher::CaretArea() const {
    if (!m_textOwner) return {};
    return m_textListener->CaretArea();
}

} // namespace Engine
