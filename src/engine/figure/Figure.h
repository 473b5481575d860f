#pragma once

#include "engine/Event.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/figure/FigureAsset.h"
#include "engine/figure/FigurePose.h"

namespace Engine {

// Shows a skeletal figure in the world or on a canvas, with its feet at the object's position, and plays its
// animations. It pauses while its object is hidden.
class Figure : public Drawable {
    COMPONENT(Figure)
public:
    const Ptr<FigureAsset>& Character() const { return m_character; }
    void SetCharacter(Ptr<FigureAsset> character); // in its set-up pose

    // Starts from the first frame, even if the animation is already playing. If there is no such animation,
    // that is logged and the current one continues.
    void Play(std::string_view animation, bool isLooping);
    const std::string& CurrentAnimation() const;
    bool IsLooping() const;
    bool HasAnimation(std::string_view animation) const;
    size_t CountKeyEvents(std::string_view animation) const; // 0 when there is no such animation

    // How long the blend from one animation into the next takes; 0 by default.
    void SetBlendTime(float seconds);

    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; } // 0 freezes

    void Advance(float seconds);
    void ResetToSetup(); // until the animation moves on

    // Fired with the name of the animation or key event. A looping animation completes once per loop.
    Event<const std::string&> OnStarted, OnKeyEvent, OnCompleted;

    Colour GetColour() const { return m_colour; }
    void SetColour(Colour colour) { m_colour = colour; }
    void SetFlip(bool horizontally, bool vertically = false);
    // Turns the figure left or right, whichever way it faces by default: bosses face left, all others right.
    void SetFacingLeft(bool isLeft);
    bool IsFacingLeft() const;

    // The body's bounds in the set-up pose, without weapon and cape, in world coordinates.
    Rectangle Bounds() const;

    void SetSortingLayer(std::string layer) { m_sorting.Layer = std::move(layer); }
    void SetSortingOrder(int32_t order) { m_sorting.Order = order; }

    void OnCreated() override;
    void OnEnabled() override;
    void DrawOn(Painter& painter) override;
    const Sorting* OwnSorting() const override { return &m_sorting; }

private:
    const std::shared_ptr<FigurePose>& Pose() const; // none without a character
    Transform Flip() const;

    Ptr<FigureAsset> m_character;
    std::string m_firstAnimation = "idle";
    float m_speed = 1, m_blendTime = 0;
    Colour m_colour;
    bool m_isFlippedX = false, m_isFlippedY = false;
    Sorting m_sorting;
    mutable std::shared_ptr<FigurePose> m_pose; // made when first needed
};

} // namespace Engine
