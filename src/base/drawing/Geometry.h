// Points, sizes and rectangles of everything that is drawn, in the one coordinate space of the screen.
#pragma once

#include <algorithm>
#include <optional>

namespace base {

struct Point {
    double x = 0, y = 0;

    friend bool operator==(const Point&, const Point&) = default;
    friend constexpr Point operator+(Point a, Point b) { return {a.x + b.x, a.y + b.y}; }
    friend constexpr Point operator-(Point a, Point b) { return {a.x - b.x, a.y - b.y}; }
};

struct Size {
    double width = 0, height = 0;

    bool empty() const { return !(width > 0 && height > 0); }
    friend bool operator==(const Size&, const Size&) = default;
};

struct Insets {
    double left = 0, top = 0, right = 0, bottom = 0;

    friend bool operator==(const Insets&, const Insets&) = default;
};

struct Rect {
    double x = 0, y = 0, width = 0, height = 0;

    double right() const { return x + width; }
    double bottom() const { return y + height; }
    Point origin() const { return {x, y}; }
    Point center() const { return {x + width / 2, y + height / 2}; }
    Size size() const { return {width, height}; }
    bool empty() const { return !(width > 0 && height > 0); }

    // Left and top edge belong to it, right and bottom don't.
    bool contains(Point p) const { return p.x >= x && p.y >= y && p.x < right() && p.y < bottom(); }
    Rect intersected(const Rect& other) const {
        const double l = std::max(x, other.x), t = std::max(y, other.y);
        const double r = std::min(right(), other.right()), b = std::min(bottom(), other.bottom());
        return r > l && b > t ? Rect{l, t, r - l, b - t} : Rect{};
    }
    Rect united(const Rect& other) const {  // an empty one adds nothing
        if (empty()) return other;
        if (other.empty()) return *this;
        const double l = std::min(x, other.x), t = std::min(y, other.y);
        return {l, t, std::max(right(), other.right()) - l, std::max(bottom(), other.bottom()) - t};
    }
    Rect shifted(Point by) const { return {x + by.x, y + by.y, width, height}; }
    Rect grown(double by) const { return {x - by, y - by, width + 2 * by, height + 2 * by}; }
    bool intersects(const Rect& other) const { return !intersected(other).empty(); }

    friend bool operator==(const Rect&, const Rect&) = default;
};

// x' = a x + c y + tx, y' = b x + d y + ty
struct Matrix {
    double a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

    Point apply(Point p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
    bool isTranslation() const { return a == 1 && b == 0 && c == 0 && d == 1; }
    // First `inner`, then this one.
    Matrix times(const Matrix& inner) const {
        return {a * inner.a + c * inner.b, b * inner.a + d * inner.b,        a * inner.c + c * inner.d,
                b * inner.c + d * inner.d, a * inner.tx + c * inner.ty + tx, b * inner.tx + d * inner.ty + ty};
    }
    Rect bounds(const Rect& rect) const {  // the bounding box of the transformed rectangle
        if (isTranslation()) return rect.shifted({tx, ty});
        const Point p = apply(rect.origin()), q = apply({rect.right(), rect.y});
        const Point r = apply({rect.x, rect.bottom()}), s = apply({rect.right(), rect.bottom()});
        const double left = std::min({p.x, q.x, r.x, s.x}), top = std::min({p.y, q.y, r.y, s.y});
        return {left, top, std::max({p.x, q.x, r.x, s.x}) - left, std::max({p.y, q.y, r.y, s.y}) - top};
    }
    std::optional<Matrix> inverted() const {  // nullopt if the matrix is singular
        const double area = a * d - b * c;
        if (area == 0) return std::nullopt;
        return Matrix{d / area, -b / area, -c / area, a / area, (c * ty - d * tx) / area, (b * tx - a * ty) / area};
    }
    friend bool operator==(const Matrix&, const Matrix&) = default;
};

}  // namespace base
