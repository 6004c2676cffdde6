// A recorded drawing: the commands that the stage writes and a surface replays.
//
// A figure begins with moveTo or a ready shape. While a fill is open, figures are filled whole and each
// segment is drawn with the stroke that was set when it was added.
#pragma once

#include <array>
#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <variant>
#include <vector>

#include "base/drawing/Colour.h"
#include "base/drawing/Geometry.h"
#include "base/drawing/TextFormat.h"

namespace base {

struct Picture;

// A named resource or a recorded picture. With neither it is empty.
struct Image {
    std::string name;
    std::shared_ptr<const Picture> picture;

    explicit operator bool() const { return !name.empty() || picture; }
    friend bool operator==(const Image&, const Image&) = default;
};

struct Gradient {
    struct Stop {
        Colour colour = 0;
        double alpha = 1;
        double ratio = 0;  // 0 to 255
        friend bool operator==(const Stop&, const Stop&) = default;
    };
    bool radial = false;
    std::vector<Stop> stops;
    Rect box;             // the stops are spread over it, from left to right
    double rotation = 0;  // of the box about its centre, in degrees clockwise

    friend bool operator==(const Gradient&, const Gradient&) = default;
};

enum class Caps { none, round, square };

struct Stroke {
    double width = 1;  // 0 is the thinnest line there is
    Colour colour = 0;
    double alpha = 1;
    bool crisp = false;  // a line of width 1 at whole coordinates covers exactly the pixels that begin there
    Caps caps = Caps::none;
    std::optional<Gradient> gradient;  // instead of the colour

    friend bool operator==(const Stroke&, const Stroke&) = default;
};

struct ImageFill {
    Image image;
    Point origin;
    bool repeat = true;
    bool smooth = false;
    Matrix matrix;

    friend bool operator==(const ImageFill&, const ImageFill&) = default;
};

struct SolidFill {
    Colour colour = 0;
    double alpha = 1;

    friend bool operator==(const SolidFill&, const SolidFill&) = default;
};

namespace draw {

struct SetStroke {
    std::optional<Stroke> stroke;
};
struct BeginFill {
    std::variant<SolidFill, Gradient, ImageFill> fill;
};
struct EndFill {};
struct MoveTo {
    Point to;
};
struct LineTo {
    Point to;
};
struct CurveTo {
    Point control, to;
};
struct DrawRect {
    Rect rect;
};
struct DrawRoundRect {
    Rect rect;
    Size corner;
};  // width and height of the whole corner ellipse
struct DrawCircle {
    Point center;
    double radius = 0;
};
// One run of one line; `origin` is the left end of its baseline.
struct DrawText {
    Point origin;
    std::string text;
    TextFormat format;
    double width = 0;
};
// Stretched to the target; with slices the corners keep their size.
struct DrawImage {
    Image image;
    Rect target;
    std::optional<Insets> slices;
    bool smooth = true;
};

}  // namespace draw

using DrawCommand =
    std::variant<draw::SetStroke, draw::BeginFill, draw::EndFill, draw::MoveTo, draw::LineTo, draw::CurveTo,
                 draw::DrawRect, draw::DrawRoundRect, draw::DrawCircle, draw::DrawText, draw::DrawImage>;
using Drawing = std::vector<DrawCommand>;

// How one display object and its children are placed and blended on the surface.
struct Layer {
    Matrix place;              // from its own coordinates to those of the layer around it
    std::optional<Rect> clip;  // own coordinates
    double alpha = 1;          // of the layer as a whole
    std::optional<Tint> tint;
    std::uint64_t serial = 0;  // unique in the process
    // Increases when its content changes, but not for its own place, clip, alpha or tint.
    std::uint64_t revision = 0;
    // The surface may cache a picture of it by serial and revision; all its content is then drawn, even outside the
    // changed rectangle.
    bool cached = false;
    // Of everything painted in it, unclipped, in own coordinates; needed for caching, and makes opacity and tint
    // cheap.
    std::optional<Rect> bounds;
};

// A snapshot of a subtree of display objects.
struct Picture {
    struct Node {
        Layer layer;
        std::shared_ptr<const Drawing> drawing;
        std::vector<Node> children;
    };
    Node root;
    Rect bounds;  // what is painted, in the coordinates of the root
};

}  // namespace base
