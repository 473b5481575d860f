#pragma once

#include "engine/figure/FigureData.h"

#include <functional>

namespace Engine {

// One picture of a posed figure. Placement maps the square from (0, 0) to (1, 1) into the figure's space.
struct FigurePiece {
    Rectangle Source;
    Transform Placement;
    Colour Tint;
};

// Plays a figure's animations, one at a time, and computes where each of its pictures is.
class FigurePose {
public:
    enum class Notice { KeyEvent, Completed };
    using Listener = std::function<void(Notice notice, const std::string& name)>;

    explicit FigurePose(Ptr<const FigureData> figure);

    // Starts from the first frame, even if the animation is already playing. Returns false and changes
    // nothing if the figure has no such animation.
    bool Play(std::string_view animation, bool isLooping);
    const std::string& CurrentAnimation() const; // empty before the first
    bool IsLooping() const { return m_isLooping; }
    // How long the blend from one animation into the next takes; 0 switches at once.
    void SetBlendTime(float seconds) { m_blendTime = seconds; }

    // Advances the animation. The listener is called, in order, for each key event passed, and when the
    // animation or one of its loops ends. If the listener plays another animation, that one stays at its
    // first frame until the next call. An animation that doesn't loop stays at its last frame.
    void Advance(float seconds, const Listener& listener = {});

    // Shows the set-up pose until the animation's next step.
    void ResetToSetup();

    // From back to front; valid until the next change.
    std::span<const FigurePiece> Pieces() const;
    // The current position of a bone's joint; (0, 0) when there is no such bone.
    Vector2 PositionOf(std::string_view bone) const;
    const FigureData& Figure() const { return *m_figure; }

private:
    struct Limb {
        float Turn = 0;
        Vector2 Position, Scale;

        Transform InParent() const;
    };

    void PassEvents(const Listener& listener);
    void Show(const FigureData::Animation* animation, float time);
    void Arrange() const;

    Ptr<const FigureData> m_figure;
    const FigureData::Animation* m_animation = nullptr;
    bool m_isLooping = false;
    bool m_isOver = false;
    float m_time = 0;
    size_t m_nextEvent = 0;
    uint32_t m_playNumber = 0;                      // tells whether a listener has played another animation
    const FigureData::Animation* m_shown = nullptr; // none for the set-up pose
    float m_shownTime = 0;
    float m_blendTime = 0, m_blendPassed = 0;
    std::vector<Limb> m_lastLimbs; // the pose to blend from

    // Computed only when needed.
    mutable bool m_isArranged = false;
    mutable std::vector<Limb> m_limbs;
    mutable std::vector<Transform> m_bones;
    mutable std::vector<FigurePiece> m_pieces;
};

Rectangle BoundsOf(std::span<const FigurePiece> pieces);

// How many key events the animation holds; 0 when there is none of that name.
size_t CountKeyEvents(const FigureData& figure, std::string_view animation);

} // namespace Engine
