#pragma once

#include "engine/stage/Component.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

// What an object wants of the group or the text that sizes it.
class LayoutEntry : public Component {
    COMPONENT(LayoutEntry)
public:
    Vector2 Preferred; // 0: the size that it has
    bool IsIgnored = false;
    bool TakesTextWidth = false, TakesTextHeight = false; // of the label on the same object
};

// Puts its object's children side by side, in sibling order; hidden ones take no room. All sizes are right
// after one frame.
class LayoutGroup : public Component {
    COMPONENT(LayoutGroup)
public:
    void SetSpacing(float spacing) { m_spacing = spacing; }

    // At once, where code can't wait for the frame's end.
    void Arrange();

    void OnEnabled() override;

protected:
    struct Entry {
        SceneObject* Object;
        Vector2 Size;
    };
    // Places the entries from the upper left corner of the room on; gives the size that they take.
    virtual Vector2 Place(std::vector<Entry>& entries, Vector2 room) = 0;

    void Put(const Entry& entry, Vector2 corner) const; // its upper left corner, y downwards
    // Where something of that size starts in that room: 0 at the near end, 0.5 in the middle, 1 at the far
    // end.
    static float Align(float room, float size, float alignment) { return (room - size) * alignment; }

    float m_spacing = 0;
    float m_alignment = 0;      // along the group
    float m_crossAlignment = 0; // across it
    bool m_stretchesAcross = false;

private:
    std::vector<Entry> Entries() const;

    Rectangle m_padding;                            // left, bottom, right, top
    bool m_fitsWidth = false, m_fitsHeight = false; // the object takes the size of its content
};

class RowLayout : public LayoutGroup {
    COMPONENT(RowLayout)
protected:
    Vector2 Place(std::vector<Entry>& entries, Vector2 room) override;
};

class ColumnLayout : public LayoutGroup {
    COMPONENT(ColumnLayout)
protected:
    Vector2 Place(std::vector<Entry>& entries, Vector2 room) override;
};

// Cells of one size in lines that wrap.
class GridLayout : public LayoutGroup {
    COMPONENT(GridLayout)
protected:
    Vector2 Place(std::vector<Entry>& entries, Vector2 room) override;

private:
    Vector2 m_cell{100, 100};
    float m_lineSpacing = 0;
    int32_t m_columns = 0; // 0: as many as fit
};

} // namespace Engine
