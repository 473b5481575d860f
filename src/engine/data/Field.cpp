#include "engine/data/Field.h"

namespace Engine {

void CopyMember(const ValueType& type, void* to, const void* from) {
    if (type.Form == ValueForm::Record) {
        for (const RecordType* recordType = type.Record; recordType; recordType = recordType->Base) {
            for (const Field& field : recordType->Fields) {
                if (!field.Type) continue; // an operation
                CopyMember(*field.Type, static_cast<std::byte*>(to) + field.Offset,
                           static_cast<const std::byte*>(from) + field.Offset);
            }
        }
    } else if (type.Form == ValueForm::List) {
        const std::span<const std::byte> bytes = type.Elements(from);
        const size_t elementSize = type.Element->Size;
        auto* copies = static_cast<std::byte*>(type.Resize(to, bytes.size() / elementSize));
        for (size_t offset = 0; offset < bytes.size(); offset += elementSize)
            CopyMember(*type.Element, copies + offset, &bytes[offset]);
    } else {
        type.Copy(to, from);
    }
}

} // namespace Engine
