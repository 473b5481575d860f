#pragma once

#include "engine/figure/FigureData.h"

#include <functional>

namespace Engine {

// One picture of a posed figure. Placement takes the square from (0, 0) to (1, 1) into the figure's space.
struct FigurePiece {
    Rectangle Source;
    Transform Placement;
    Colour Tint;
};

// A figure in motion: plays one animation at a time and says where each picture stands.
class FigurePose {
public:
    enum class Notice { KeyEvent, Completed };
    using Listener = std::function<void(Notice notice, const std::string& name)>;

    explicit FigurePose(Ptr<const FigureData> figure);

    // Always from the first frame, also when it is playing already. False when the figure has none of that
    // name; then nothing changes.
    bool Play(std::string_view animation, bool isLooping);
    const std::string& CurrentAnimation() const; // empty before the first
    bool IsLooping() const { return m_isLooping; }
    // For so long the limbs move over from one animation into the next. At 0 they are there at once.
    void SetPassage(float seconds) { m_passage = seconds; }

    // Tells the listener of everything that it passes, in order: the name of each key event, and that of the
    // animation at its end or at the end of each loop. A listener that plays another animation has the last
    // word: it then stands at its first frame. After a single run the last frame stays.
    void Advance(float seconds, const Listener& listener = {});

    // The next step of the animation moves it on from there.
    void ResetToSetup();

    // From back to front; good until the next change.
    std::span<const FigurePiece> Pieces() const;
    // Where a bone's joint is now; the figure's own place when it has none of that name.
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
    float m_passage = 0, m_passed = 0;
    std::vector<Limb> m_lastLimbs; // from which they move over

    // Worked out when somebody looks.
    mutable bool m_isArranged = false;
    mutable std::vector<Limb> m_limbs;
    mutable std::vector<Transform> m_bones;
    mutable std::vector<FigurePiece> m_pieces;
};

Rectangle BoundsOf(std::span<const FigurePiece> pieces);

// How many key events the animation holds; 0 when there is none of that name.
size_t CountKeyEvents(const FigureData& figure, std::string_view animation);

} // namespace Engine
