#include "engine/figure/Figure.h"

#include "engine/Log.h"
#include "engine/animation/AnimatedComponents.h"
#include "engine/draw/Painter.h"

namespace Engine {

COMPONENT_TYPE(Figure, Drawable, OPTIONAL_FIELD("figure", m_character),
               OPTIONAL_FIELD("animation", m_firstAnimation), OPTIONAL_FIELD("speed", m_speed),
               OPTIONAL_FIELD("colour", m_colour), OPTIONAL_FIELD("flipX", m_isFlippedX),
               OPTIONAL_FIELD("flipY", m_isFlippedY), OPTIONAL_FIELD("sortingLayer", m_sorting.Layer),
               OPTIONAL_FIELD("order", m_sorting.Order));

void Figure::OnCreated() {
    if (m_character && CurrentAnimation().empty()) Play(m_firstAnimation, /*isLooping=*/true);
}

void Figure::OnEnabled() {
    AnimatedComponents<Figure>::Register(*this);
}

void Figure::SetCharacter(Ptr<FigureAsset> character) {
    m_character = std::move(character);
    m_pose = nullptr;
}

const std::shared_ptr<FigurePose>& Figure::Pose() const {
    if (m_character && !m_pose) {
        m_pose = std::make_shared<FigurePose>(m_character->Data());
        m_pose->SetBlendTime(m_blendTime);
    }
    return m_pose;
}

void Figure::Play(std::string_view animation, bool isLooping) {
    if (!Pose()) return;
    if (Pose()->Play(animation, isLooping))
        OnStarted.Fire(std::string(animation));
    else
        Log::Warning("figure " + m_character->Name() + " has no animation " + std::string(animation));
}

const std::string& Figure::CurrentAnimation() const {
    static const std::string none;
    return Pose() ? Pose()->CurrentAnimation() : none;
}

bool Figure::IsLooping() const {
    return Pose() && Pose()->IsLooping();
}

bool Figure::HasAnimation(std::string_view animation) const {
    return m_character && m_character->Data()->FindAnimation(animation);
}

size_t Figure::CountKeyEvents(std::string_view animation) const {
    return m_character ? Engine::CountKeyEvents(*m_character->Data(), animation) : 0;
}

void Figure::SetBlendTime(float seconds) {
    m_blendTime = seconds;
    if (m_pose) m_pose->SetBlendTime(seconds);
}

void Figure::Advance(float seconds) {
    const std::shared_ptr<FigurePose> pose = Pose(); // a listener may change the character
    if (!pose) return;
    pose->Advance(seconds, [this](FigurePose::Notice notice, const std::string& name) {
        (notice == FigurePose::Notice::KeyEvent ? OnKeyEvent : OnCompleted).Fire(name);
    });
}

void Figure::ResetToSetup() {
    if (Pose()) Pose()->ResetToSetup();
}

void Figure::SetFlip(bool horizontally, bool vertically) {
    m_isFlippedX = horizontally;
    m_isFlippedY = vertically;
}

void Figure::SetFacingLeft(bool isLeft) {
    if (IsFacingLeft() != isLeft) m_isFlippedX = !m_isFlippedX;
}

bool Figure::IsFacingLeft() const {
    const auto mirrorsAll = [](const FigureData::Bone& bone) { return bone.Parent < 0 && bone.Scale.X < 0; };
    const bool facesLeftByDefault =
        m_character && std::ranges::any_of(m_character->Data()->Bones, mirrorsAll);
    return m_isFlippedX != facesLeftByDefault;
}

Transform Figure::Flip() const {
    return {m_isFlippedX ? -1.0f : 1.0f, 0, 0, m_isFlippedY ? -1.0f : 1.0f, 0, 0};
}

Rectangle Figure::Bounds() const {
    return m_character ? BoundsOf(m_character->Data()->Bounds, Host().WorldTransform() * Flip())
                       : Rectangle{};
}

void Figure::DrawOn(Painter& painter) {
    if (!Pose() || !m_character->Atlas() || m_character->Atlas()->IsReleased()) return;
    for (const FigurePiece& piece : Pose()->Pieces()) {
        // Placements start from a square with sides of length 1.
        const Transform fromPixels{1 / piece.Source.Width, 0, 0, 1 / piece.Source.Height, 0, 0};
        painter.DrawPart(*m_character->Atlas(), piece.Source, Flip() * piece.Placement * fromPixels,
                         m_colour * piece.Tint);
    }
}

} // namespace Engine
