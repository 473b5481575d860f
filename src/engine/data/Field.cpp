#include "engine/data/Field.h"

namespace Engine {

void CopyMember(const ValueType& type, void* to, const void* from) {
    if (type.Form == ValueForm::Record) {
        for (const RecordType* record = type.Record; record; record = record->Base) {
            for (const Field& field : record->Fields) {
                if (field.Type)
                    CopyMember(*field.Type, static_cast<std::byte*>(to) + field.Offset,
                               static_cast<const std::byte*>(from) + field.Offset);
            }
        }
    } else if (type.Form == ValueForm::List) {
        const std::span<const std::byte> elements = type.Elements(from);
        const size_t size = type.Element->Size;
        auto* copies = static_cast<std::byte*>(type.Resize(to, elements.size() / size));
        for (size_t at = 0; at < elements.size(); at += size)
            CopyMember(*type.Element, copies + at, &elements[at]);
    } else {
        type.Copy(to, from);
    }
}

} // namespace Engine
