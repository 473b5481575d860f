#pragma once

#include <cmath>
#include <cstdint>

namespace Engine {

struct Vector2 {
    float X = 0, Y = 0;

    friend Vector2 operator+(Vector2 a, Vector2 b) { return {a.X + b.X, a.Y + b.Y}; }
    friend Vector2 operator-(Vector2 a, Vector2 b) { return {a.X - b.X, a.Y - b.Y}; }
    friend Vector2 operator*(Vector2 a, Vector2 b) { return {a.X * b.X, a.Y * b.Y}; }
    friend Vector2 operator*(Vector2 a, float s) { return {a.X * s, a.Y * s}; }
    friend bool operator==(Vector2, Vector2) = default;
    float Length() const { return std::hypot(X, Y); }
};

struct Vector3 {
    float X = 0, Y = 0, Z = 0;

    Vector3() = default;
    Vector3(float x, float y, float z = 0) : X(x), Y(y), Z(z) {}
    Vector3(Vector2 v) : X(v.X), Y(v.Y) {}
    operator Vector2() const { return {X, Y}; }

    friend Vector3 operator+(Vector3 a, Vector3 b) { return {a.X + b.X, a.Y + b.Y, a.Z + b.Z}; }
    friend Vector3 operator-(Vector3 a, Vector3 b) { return {a.X - b.X, a.Y - b.Y, a.Z - b.Z}; }
    friend Vector3 operator*(Vector3 a, float s) { return {a.X * s, a.Y * s, a.Z * s}; }
    friend bool operator==(Vector3, Vector3) = default;
};

// Red, green, blue and opacity from 0 to 1.
struct Colour {
    float R = 1, G = 1, B = 1, A = 1;

    friend Colour operator*(Colour a, Colour b) { return {a.R * b.R, a.G * b.G, a.B * b.B, a.A * b.A}; }
    friend bool operator==(Colour, Colour) = default;
    Colour WithAlpha(float alpha) const { return {R, G, B, alpha}; }
};

// Lower left corner and size; y grows upwards.
struct Rectangle {
    float X = 0, Y = 0, Width = 0, Height = 0;

    float Right() const { return X + Width; }
    float Top() const { return Y + Height; }
    Vector2 Centre() const { return {X + Width / 2, Y + Height / 2}; }
    bool Contains(Vector2 p) const { return p.X >= X && p.X < Right() && p.Y >= Y && p.Y < Top(); }
    friend bool operator==(Rectangle, Rectangle) = default;
};

// An affine transform in 2D.
struct Transform {
    float XX = 1, XY = 0, YX = 0, YY = 1; // where the unit vectors go: (XX, XY) and (YX, YY)
    float X = 0, Y = 0;

    Vector2 Apply(Vector2 p) const { return {XX * p.X + YX * p.Y + X, XY * p.X + YY * p.Y + Y}; }
    Vector2 Turn(Vector2 v) const { return {XX * v.X + YX * v.Y, XY * v.X + YY * v.Y}; }
    bool IsAxisAligned() const { return XY == 0 && YX == 0; }

    // Applies inner first, then this one.
    Transform operator*(const Transform& inner) const {
        const Vector2 x = Turn({inner.XX, inner.XY});
        const Vector2 y = Turn({inner.YX, inner.YY});
        const Vector2 origin = Apply({inner.X, inner.Y});
        return {x.X, x.Y, y.X, y.Y, origin.X, origin.Y};
    }

    // The factor by which it enlarges areas: negative if it mirrors, 0 if it has a scale of 0.
    float AreaFactor() const { return XX * YY - XY * YX; }

    // A transform with a scale of 0 has no inverse; the result then maps every point to the origin.
    Transform Inverse() const {
        const float area = AreaFactor();
        if (area == 0) return {0, 0, 0, 0, 0, 0};
        const Transform turn{YY / area, -XY / area, -YX / area, XX / area, 0, 0};
        const Vector2 origin = turn.Turn({X, Y});
        return {turn.XX, turn.XY, turn.YX, turn.YY, -origin.X, -origin.Y};
    }
};

} // namespace Engine
