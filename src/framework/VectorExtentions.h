#pragma once

// The game does not use this file yet.

namespace Core {

// Return a copy of the vector with one component replaced or increased.
struct VectorExtentions {
    template <class Vector> static Vector SetX(Vector vec, float x) { return vec.X = x, vec; }
    template <class Vector> static Vector AddX(Vector vec, float x) { return vec.X += x, vec; }
    template <class Vector> static Vector SetY(Vector vec, float y) { return vec.Y = y, vec; }
    template <class Vector> static Vector AddY(Vector vec, float y) { return vec.Y += y, vec; }
    template <class Vector> static Vector SetZ(Vector vec, float z) { return vec.Z = z, vec; }
    template <class Vector> static Vector AddZ(Vector vec, float z) { return vec.Z += z, vec; }
    template <class Vector> static Vector SetW(Vector vec, float w) { return vec.W = w, vec; }
    template <class Vector> static Vector AddW(Vector vec, float w) { return vec.W += w, vec; }
};

} // namespace Core
