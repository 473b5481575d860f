#pragma once

#include "engine/stage/Component.h"
#include "engine/stage/SceneObject.h"

namespace Engine {

// Tells the layout group around an object how to size it, or to ignore it.
class LayoutEntry : public Component {
    COMPONENT(LayoutEntry)
public:
    Vector2 Preferred; // 0: keeps its current size
    bool IsIgnored = false;
    bool TakesTextWidth = false, TakesTextHeight = false; // from the label on the same object
};

// Arranges its object's children in sibling order, skipping hidden ones. Sizes are correct after one frame.
class LayoutGroup : public Component {
    COMPONENT(LayoutGroup)
public:
    void SetSpacing(float spacing) { m_spacing = spacing; }

    void Arrange();
    // Arranges all groups of a tree immediately, for code that can't wait until the end of the frame.
    static void ArrangeBelow(const SceneObject& root);

    void OnEnabled() override;

protected:
    struct Entry {
        SceneObject* Object;
        Vector2 Size;
    };
    // Places the entries in the available room, from the upper left corner on. Returns the size they take up.
    virtual Vector2 Place(std::vector<Entry>& entries, Vector2 room) = 0;

    void Put(const Entry& entry, Vector2 corner) const; // upper left corner, with y pointing down
    // Returns where something of that size starts within the room. An alignment of 0 is the near end, 0.5 the
    // middle, 1 the far end.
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

// Cells of equal size, in lines that wrap.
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
