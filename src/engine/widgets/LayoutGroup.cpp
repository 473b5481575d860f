#include "engine/widgets/LayoutGroup.h"

#include "engine/Guard.h"
#include "engine/ProgramWide.h"
#include "engine/draw/Label.h"
#include "engine/stage/Stage.h"

namespace Engine {
namespace {

int DepthOf(const SceneObject& object) {
    int depth = 0;
    for (Ref<SceneObject> above = object.Parent(); above; above = above->Parent()) ++depth;
    return depth;
}

// All visible groups.
class Layouts {
public:
    Layouts() {
        Stage::Current().Join(Stage::Moment::Layout, [this] { ArrangeAll(); });
    }
    void Add(LayoutGroup& group) {
        const Ref<LayoutGroup> added(group);
        if (std::find(m_groups.begin(), m_groups.end(), added) == m_groups.end()) m_groups.push_back(added);
    }

private:
    void ArrangeAll() {
        std::erase_if(m_groups,
                      [](const Ref<LayoutGroup>& group) { return !group || !group->IsActiveAndEnabled(); });
        // Inner groups come first, as outer ones depend on their sizes. This is done twice, because widths
        // are passed inwards and heights outwards.
        std::vector<std::pair<int, LayoutGroup*>> groups;
        for (const Ref<LayoutGroup>& group : m_groups)
            groups.emplace_back(DepthOf(group->Host()), group.Get());
        std::stable_sort(groups.begin(), groups.end(),
                         [](const auto& a, const auto& b) { return a.first > b.first; });
        for (int pass = 0; pass < 2; ++pass)
            for (const auto& [depth, group] : groups) Guard(group, [group = group] { group->Arrange(); });
    }

    std::vector<Ref<LayoutGroup>> m_groups;
};

Layouts& AllLayouts() {
    static ProgramWide<Layouts> s_layouts;
    return s_layouts.Get();
}

} // namespace

COMPONENT_TYPE(LayoutEntry, Component, FIELD("preferred", Preferred), FIELD("ignored", IsIgnored),
               FIELD("textWidth", TakesTextWidth), FIELD("textHeight", TakesTextHeight));
COMPONENT_TYPE(LayoutGroup, Component, FIELD("spacing", m_spacing), FIELD("align", m_alignment),
               FIELD("alignAcross", m_crossAlignment), FIELD("stretchAcross", m_stretchesAcross),
               FIELD("padding", m_padding), FIELD("fitWidth", m_fitsWidth), FIELD("fitHeight", m_fitsHeight));
COMPONENT_TYPE(RowLayout, LayoutGroup);
COMPONENT_TYPE(ColumnLayout, LayoutGroup);
COMPONENT_TYPE(GridLayout, LayoutGroup, FIELD("cell", m_cell), FIELD("lineSpacing", m_lineSpacing),
               FIELD("columns", m_columns));

void LayoutGroup::OnEnabled() {
    AllLayouts().Add(*this);
}

// Returns the children to arrange, after giving them their preferred sizes.
std::vector<LayoutGroup::Entry> LayoutGroup::Entries() const {
    std::vector<Entry> entries;
    for (SceneObject* child : Host().Children()) {
        if (!child->IsActiveSelf()) continue;
        const Ref<LayoutEntry> settings = child->GetComponent<LayoutEntry>();
        if (settings && settings->IsIgnored) continue;
        Vector2 size = child->Size();
        if (settings) {
            if (settings->Preferred.X > 0) size.X = settings->Preferred.X;
            if (settings->Preferred.Y > 0) size.Y = settings->Preferred.Y;
            if (const Ref<Label> label = child->GetComponent<Label>()) {
                if (settings->TakesTextWidth) size.X = std::ceil(label->PreferredWidth());
                if (settings->TakesTextHeight) size.Y = std::ceil(label->PreferredHeight());
            }
            child->SetSize(size);
        }
        entries.push_back({child, size});
    }
    return entries;
}

void LayoutGroup::Arrange() {
    const float left = m_padding.X, bottom = m_padding.Y, right = m_padding.Width, top = m_padding.Height;
    std::vector<Entry> entries = Entries();
    const Vector2 whole = Host().Size();
    const Vector2 taken = Place(entries, {whole.X - left - right, whole.Y - top - bottom});
    if (m_fitsWidth || m_fitsHeight)
        Host().SetSize({m_fitsWidth ? taken.X + left + right : whole.X,
                        m_fitsHeight ? taken.Y + top + bottom : whole.Y});
}

void LayoutGroup::ArrangeBelow(const SceneObject& root) {
    std::vector<Ref<LayoutGroup>> groups = root.GetComponentsBelow<LayoutGroup>(/*withHidden=*/true);
    std::reverse(groups.begin(), groups.end()); // inner ones first
    for (int pass = 0; pass < 2; ++pass)
        for (const Ref<LayoutGroup>& group : groups) group->Arrange();
}

void LayoutGroup::Put(const Entry& entry, Vector2 corner) const {
    constexpr Vector2 UpperLeft{0, 1};
    const float left = m_padding.X, top = m_padding.Height;
    SceneObject& object = *entry.Object;
    object.SetAnchors(UpperLeft, UpperLeft);
    object.SetSizeDelta(entry.Size);
    object.SetAnchoredPosition({left + corner.X + entry.Size.X * object.Pivot().X,
                                -top - corner.Y - entry.Size.Y * (1 - object.Pivot().Y)});
}

Vector2 RowLayout::Place(std::vector<Entry>& entries, Vector2 room) {
    Vector2 taken{entries.empty() ? 0 : -m_spacing, 0}; // there is one gap less than entries
    for (Entry& entry : entries) {
        if (m_stretchesAcross) entry.Size.Y = room.Y;
        taken = {taken.X + entry.Size.X + m_spacing, std::max(taken.Y, entry.Size.Y)};
    }
    float x = Align(room.X, taken.X, m_alignment);
    for (const Entry& entry : entries) {
        Put(entry, {x, Align(room.Y, entry.Size.Y, m_crossAlignment)});
        x += entry.Size.X + m_spacing;
    }
    return taken;
}

Vector2 ColumnLayout::Place(std::vector<Entry>& entries, Vector2 room) {
    Vector2 taken{0, entries.empty() ? 0 : -m_spacing}; // there is one gap less than entries
    for (Entry& entry : entries) {
        if (m_stretchesAcross) entry.Size.X = room.X;
        taken = {std::max(taken.X, entry.Size.X), taken.Y + entry.Size.Y + m_spacing};
    }
    float y = Align(room.Y, taken.Y, m_alignment);
    for (const Entry& entry : entries) {
        Put(entry, {Align(room.X, entry.Size.X, m_crossAlignment), y});
        y += entry.Size.Y + m_spacing;
    }
    return taken;
}

Vector2 GridLayout::Place(std::vector<Entry>& entries, Vector2 room) {
    const int fitting = static_cast<int>((room.X + m_spacing) / (m_cell.X + m_spacing));
    const int columns = std::max(1, m_columns > 0 ? m_columns : fitting);
    const auto length = [](float cell, float spacing, int count) {
        return count > 0 ? cell * static_cast<float>(count) + spacing * static_cast<float>(count - 1) : 0;
    };
    const int count = static_cast<int>(entries.size());
    const Vector2 taken{length(m_cell.X, m_spacing, std::min(count, columns)),
                        length(m_cell.Y, m_lineSpacing, (count + columns - 1) / columns)};
    const float left = Align(room.X, taken.X, m_alignment);
    for (int index = 0; index < count; ++index) {
        Entry& entry = entries[static_cast<size_t>(index)];
        entry.Size = m_cell;
        Put(entry, {left + static_cast<float>(index % columns) * (m_cell.X + m_spacing),
                    static_cast<float>(index / columns) * (m_cell.Y + m_lineSpacing)});
    }
    return taken;
}

} // namespace Engine
