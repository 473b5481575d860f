#pragma once

#include "engine/data/Field.h"

namespace Engine {

// Finds a record's fields by key. Fastest when keys come in the order of the table, as they nearly always do.
class FieldFinder {
public:
    explicit FieldFinder(const RecordType& type)
        : m_type(type), m_next(type.Fields.data()), m_end(End(type)) {}

    // Null when the record has no such value.
    const Field* Find(std::string_view key) {
        if (m_next != m_end && m_next->Key == key && m_next->Type) return m_next++;
        return Search(key);
    }

private:
    static const Field* End(const RecordType& type) { return type.Fields.data() + type.Fields.size(); }
    const Field* Search(std::string_view key);

    const RecordType& m_type;
    const Field* m_next;
    const Field* m_end;
};

} // namespace Engine
