/*
 * Finds texts that are painted over one another in a recorded picture. PaintedThings first
 * flattens the tree of nodes into a list of screen rectangles in painting order: texts, and opaque
 * areas that hide what lies below. overlappingTexts then compares each text with whatever was
 * painted after it. The order of the list is the only record of what lies on top, so it must stay
 * the order of painting.
 */
#include "driver/OverlappingTexts.h"

#include <algorithm>
#include <iterator>
#include <optional>
#include <utility>

namespace driver {

namespace {

using base::Rect;

constexpr double visibleAlpha = 0.1, opaqueAlpha = 0.95;

// What is painted, from the lowest to the highest.
class PaintedThings {
public:
    struct Thing {
        Rect box;          // on the screen; of a text, its capitals and digits
        std::string text;  // empty for what covers the things below
    };

    explicit PaintedThings(const base::Picture::Node& root) { add(root, {}, {}, 1); }

    const std::vector<Thing>& all() const { return mAll; }

private:
    // Belongs to one node while its commands run; a fill left open does not carry over to the
    // children.
    struct Place {
        base::Matrix matrix;
        std::optional<Rect> clip;
        bool opaque;
        std::optional<Rect> figure = {};  // what the open fill has covered; none if one can see through it
    };

    void add(const base::Picture::Node& node, const base::Matrix& outer, std::optional<Rect> clip, double alpha) {
        const auto matrix = outer.times(node.layer.place);
        alpha *= node.layer.alpha;
        // Opacity multiplies down the tree: 0.5 outside and 0.15 inside give 0.075, so this node
        // is skipped with its children.
        if (alpha < visibleAlpha) return;
        if (node.layer.clip) {
            // Clips are kept as upright boxes on the screen, so that those of nested nodes can
            // simply be intersected.
            const auto own = matrix.bounds(*node.layer.clip);
            clip = clip ? clip->intersected(own) : own;
        }
        Place place{matrix, clip, alpha > opaqueAlpha};
        if (node.drawing) {
            for (const auto& command : *node.drawing)
                std::visit([&](const auto& each) { paint(each, place); }, command);
        }
        // After the node's own drawing, because children are painted over it.
        for (const auto& child : node.children) add(child, matrix, clip, alpha);
    }

    void add(const Rect& box, const Place& place, std::string text = {}) {
        const auto onScreen = place.matrix.bounds(box);
        const auto visible = place.clip ? onScreen.intersected(*place.clip) : onScreen;
        // What is clipped away entirely never enters the list.
        if (!visible.empty()) mAll.push_back({visible, std::move(text)});
    }

    static void paint(const base::draw::BeginFill& command, Place& place) {
        const auto* solid = std::get_if<base::SolidFill>(&command.fill);
        // A fill that is not a plain colour counts as covering if its node is opaque.
        const bool covers = place.opaque && (!solid || solid->alpha > opaqueAlpha);
        place.figure = covers ? std::optional(Rect{}) : std::nullopt;
    }
    void paint(const base::draw::EndFill&, Place& place) {
        // The exchange closes the fill, so shapes after it cover nothing until the next BeginFill.
        if (const auto figure = std::exchange(place.figure, std::nullopt)) add(*figure, place);
    }
    void paint(const base::draw::DrawRect& command, Place& place) { cover(command.rect, place); }
    void paint(const base::draw::DrawRoundRect& command, Place& place) { cover(command.rect, place); }
    void cover(const Rect& box, const Place& place) {
        if (place.figure) add(box, place);
    }
    // One that is stretched between its corners, or much wider than an icon, is the background of a control or a
    // bar.
    void paint(const base::draw::DrawImage& command, const Place& place) {
        const bool isBackground = command.slices || command.target.width > 3 * command.target.height;
        if (isBackground && place.opaque) add(command.target, place);
    }
    static void paint(const base::draw::MoveTo& command, Place& place) { extend(place, command.to); }
    static void paint(const base::draw::LineTo& command, Place& place) { extend(place, command.to); }
    static void paint(const base::draw::CurveTo& command, Place& place) { extend(place, command.to); }
    static void extend(Place& place, base::Point to) {
        constexpr double point = 0.001;
        // A path is reduced to the box around its points, and a curve counts by its end point. The
        // tiny extent keeps a single point from being an empty rectangle.
        if (place.figure) place.figure = place.figure->united({to.x, to.y, point, point});
    }

    void paint(const base::draw::DrawText& command, const Place& place) {
        constexpr double capitals = 0.7, blank = 0.25;  // of the font size
        const auto first = command.text.find_first_not_of(' '), last = command.text.find_last_not_of(' ');
        if (first == std::string::npos) return;
        const double size = command.format.size, before = blank * size * static_cast<double>(first),
                     behind = blank * size * static_cast<double>(command.text.size() - 1 - last);
        // Leading and trailing blanks are cut off, as they paint nothing. " 12 " at size 10,
        // origin (100, 50) and width 25 gives x 102.5, y 43, width 20 and height 7.
        add({command.origin.x + before, command.origin.y - capitals * size, command.width - before - behind,
             capitals * size},
            place, command.text);
    }

    // Takes the commands that matter neither as text nor as cover. Place must stay const here:
    // with a plain reference this template would be the better match for images and texts and
    // swallow them.
    template <class Command>
    static void paint(const Command&, const Place&) {}

    std::vector<Thing> mAll;
};

constexpr double tolerance = 1;  // in pixels

// Two texts on a line that almost touch read as one. The parts of a rate are meant to.
Rect withGap(const PaintedThings::Thing& lower, const PaintedThings::Thing& upper) {
    constexpr double leastGap = 2;
    const auto isDigit = [](char each) { return each >= '0' && each <= '9'; };
    // The lower text must not be empty, which the caller ensures. Blanks are still part of the
    // texts here, so "1.2 " followed by "34" is no rate.
    const bool isRate = !upper.text.empty() && isDigit(lower.text.back()) && isDigit(upper.text.front());
    // With a gap of 3 and a tolerance of 1, texts less than 2 pixels apart are reported: at 1.5
    // pixels the common width is 1.5, at 2 it is just 1. Parts of a rate must really overlap by
    // more than 1.
    const double gap = isRate ? 0 : leastGap + tolerance;
    return {lower.box.x - gap, lower.box.y, lower.box.width + 2 * gap, lower.box.height};
}

}  // namespace

std::vector<std::string> overlappingTexts(const base::Picture& picture) {
    const PaintedThings painted(picture.root);
    const auto& things = painted.all();
    std::vector<std::string> found;
    for (auto lower = things.begin(); lower != things.end(); ++lower) {
        if (lower->text.empty()) continue;
        std::vector<Rect> hidden;  // parts of the lower text
        for (auto upper = std::next(lower); upper != things.end(); ++upper) {
            // Covers are measured with the same widened box as texts, so they can hide the gap
            // beside a text too.
            const auto common = withGap(*lower, *upper).intersected(upper->box);
            if (common.width <= tolerance || common.height <= tolerance) continue;
            // One cover must contain the whole common part; two that each hide half of it do not
            // add up.
            const auto hides = [&](const Rect& part) { return part.intersected(common) == common; };
            if (upper->text.empty())
                hidden.push_back(common);
            else if (std::ranges::none_of(hidden, hides))
                found.push_back(lower->text + " | " + upper->text);
        }
    }
    return found;
}

}  // namespace driver
