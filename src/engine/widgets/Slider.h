#pragma once

#include "engine/Event.h"
#include "engine/draw/Image.h"
#include "engine/widgets/Selectable.h"

namespace Engine {

// Lets the player drag a value between two limits. Without a handle it is a progress bar.
class Slider : public Selectable, public DragListener {
    COMPONENT(Slider)
public:
    float Maximum() const { return m_maximum; }
    void SetRange(float minimum, float maximum);
    float Value() const { return m_value; }
    void SetValue(float value); // clamped to the range
    float NormalisedValue() const;
    void SetNormalisedValue(float share) { SetValue(m_minimum + share * (m_maximum - m_minimum)); }

    Event<float> Changed;

    void OnCreated() override { ShowValue(); }
    void OnPress(const Pointer& pointer) override;
    void OnDragBegin(const Pointer&) override {}
    void OnDrag(const Pointer& pointer) override { Follow(pointer); }
    void OnDragEnd(const Pointer&) override {}

private:
    void Follow(const Pointer& pointer);
    void ShowValue();

    float m_minimum = 0, m_maximum = 1, m_value = 0;
    bool m_isWhole = false;
    Ref<Image> m_fill;
    Ref<SceneObject> m_handle; // moves between the left and right edge of its parent
};

} // namespace Engine
