#include "engine/stage/Contacts.h"

#include "engine/Guard.h"
#include "engine/ProgramWide.h"
#include "engine/draw/DrawScope.h"
#include "engine/stage/Stage.h"

#include <vector>

namespace Engine {

COMPONENT_TYPE(ContactArea, Component, OPTIONAL_FIELD("centre", Centre), OPTIONAL_FIELD("size", Size),
               OPTIONAL_FIELD("floats", IsFloating));

namespace {

// All contact areas that are currently active.
class Areas {
public:
    Areas() {
        Stage::Current().Join(Stage::Moment::Timers, [this] { ReportContacts(); });
    }

    void Register(ContactArea& area) {
        const Ref<ContactArea> newcomer(area);
        if (std::ranges::find(m_areas, newcomer) == m_areas.end()) m_areas.push_back(newcomer);
    }

    const std::vector<Ref<ContactArea>>& Present() {
        std::erase_if(m_areas,
                      [](const Ref<ContactArea>& area) { return !area || !area->IsActiveAndEnabled(); });
        return m_areas;
    }

private:
    void ReportContacts() {
        const std::vector<Ref<ContactArea>> areas = Present();
        for (const Ref<ContactArea>& area : areas) {
            const Ref<ContactListener> listener =
                area ? area->Host().GetComponent<ContactListener>() : nullptr;
            if (!listener) continue;
            const Rectangle occupied = area->InWorld();
            for (const Ref<ContactArea>& other : areas) {
                if (!area || !listener) break; // destroyed by its last contact
                if (!other || other == area) continue;
                const Rectangle common = Intersect(occupied, other->InWorld());
                if (common.Width > 0 && common.Height > 0)
                    Guard(area.Get(), [&] { listener->OnContact(other->Host()); });
            }
        }
    }

    std::vector<Ref<ContactArea>> m_areas;
};

Areas& All() {
    static ProgramWide<Areas> s_areas;
    return s_areas.Get();
}

} // namespace

Rectangle ContactArea::InWorld() const {
    return BoundsOf({Centre.X - Size.X / 2, Centre.Y - Size.Y / 2, Size.X, Size.Y}, Host().WorldTransform());
}

void ContactArea::OnEnabled() {
    All().Register(*this);
}

Ref<ContactArea> ContactArea::At(Vector2 worldPoint) {
    // The lower, the further in front.
    const auto depth = [worldPoint](const ContactArea& area) {
        return std::pair(!area.IsFloating, area.IsFloating ? (area.InWorld().Centre() - worldPoint).Length()
                                                           : area.Host().WorldPosition().Y);
    };
    Ref<ContactArea> front;
    for (const Ref<ContactArea>& area : All().Present())
        if (area->InWorld().Contains(worldPoint) && (!front || depth(*area) < depth(*front))) front = area;
    return front;
}

} // namespace Engine
