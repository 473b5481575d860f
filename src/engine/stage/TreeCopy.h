#pragma once

#include "engine/data/Field.h"

#include <unordered_map>

namespace Engine {

class SceneObject;

// Copies a tree with the values of all its components. A link to something inside the tree leads to its copy.
class TreeCopy {
public:
    explicit TreeCopy(const SceneObject& original) : m_original(original) {}
    void Fill(SceneObject& copy);

private:
    void CopyTree(const SceneObject& original, SceneObject& copy);
    void Redirect(const ValueType& type, void* value) const;
    void RedirectAll(std::span<const Field> fields, void* record) const;

    const SceneObject& m_original;
    std::unordered_map<const Object*, Object*> m_copies;
};

} // namespace Engine
