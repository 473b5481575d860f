#include "engine/data/FieldFinder.h"

namespace Engine {

const Field* FieldFinder::Search(std::string_view key) {
    for (const RecordType* type = &m_type; type; type = type->Base) {
        for (const Field& field : type->Fields) {
            if (field.Key != key || !field.Type) continue;
            // The next key is probably that of the following field.
            m_next = &field + 1;
            m_end = End(*type);
            return &field;
        }
    }
    return nullptr;
}

} // namespace Engine
