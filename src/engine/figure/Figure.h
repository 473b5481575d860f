#pragma once

#include "engine/Event.h"
#include "engine/draw/DrawScope.h"
#include "engine/draw/Drawable.h"
#include "engine/figure/FigureAsset.h"
#include "engine/figure/FigurePose.h"

namespace Engine {

// Shows a jointed figure in the world or on a canvas, its feet at the object's place, and plays its
// animations. It stands still while its object is hidden.
class Figure : public Drawable {
    COMPONENT(Figure)
public:
    const Ptr<FigureAsset>& Character() const { return m_character; }
    void SetCharacter(Ptr<FigureAsset> character); // in its set-up pose

    // Always from the first frame, also when it is playing already. One that is missing is reported, and the
    // present one goes on.
    void Play(std::string_view animation, bool isLooping);
    const std::string& CurrentAnimation() const;
    bool IsLooping() const;
    bool HasAnimation(std::string_view animation) const;
    size_t CountKeyEvents(std::string_view animation) const; // 0 when it is missing

    // How long it takes to move over from one animation into the next; usually no time at all.
    void SetPassage(float seconds);

    float Speed() const { return m_speed; }
    void SetSpeed(float speed) { m_speed = speed; } // 0 freezes

    void Advance(float seconds);
    void ResetToSetup(); // until the animation moves on

    // Told with the name of the animation, or of the key event. A loop completes at the end of each round.
    Event<const std::string&> OnStarted, OnKeyEvent, OnCompleted;

    Colour GetColour() const { return m_colour; }
    void SetColour(Colour colour) { m_colour = colour; }
    void SetFlip(bool horizontally, bool vertically = false);
    // Whichever way its drawings look: those of bosses look left, all others right.
    void LookLeft(bool isLeft);
    bool LooksLeft() const;

    // Around the body as it stands in the set-up pose, without weapon and cape: in the world.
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
    float m_speed = 1, m_passage = 0;
    Colour m_colour;
    bool m_isFlippedX = false, m_isFlippedY = false;
    Sorting m_sorting;
    mutable std::shared_ptr<FigurePose> m_pose; // made when first needed
};

} // namespace Engine
