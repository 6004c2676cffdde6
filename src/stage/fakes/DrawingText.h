// What an object draws as lines of text, one command each: "fill 1b2430", "rect 0 0 320 36", "text Cancel f1f4f8".
#pragma once

#include <iomanip>
#include <sstream>
#include <string>
#include <vector>

#include "base/drawing/Drawing.h"

namespace stage {

// Visits each command and picks the overload of line for its type, so a new kind of command needs
// an overload here before this compiles. The lines keep the order of drawing.
class DrawingText {
public:
    static std::vector<std::string> of(const base::Drawing& drawing) {
        std::vector<std::string> lines;
        for (auto& command : drawing) lines.push_back(std::visit([](auto& each) { return line(each); }, command));
        return lines;
    }
    // All in it, too, lowest first.
    static std::vector<std::string> of(const base::Picture::Node& node) {
        std::vector<std::string> lines;
        // Written only when it differs from 1, and before the node's own drawing. Nothing marks
        // where a child begins or ends, so the lines do not show the nesting.
        if (node.layer.alpha != 1) lines.push_back(join("alpha", node.layer.alpha));
        if (node.drawing) append(lines, of(*node.drawing));
        for (auto& child : node.children) append(lines, of(child));
        return lines;
    }

private:
    static void append(std::vector<std::string>& lines, std::vector<std::string> more) {
        lines.insert(lines.end(), more.begin(), more.end());
    }
    static std::string hex(base::Colour colour) {
        std::ostringstream text;
        // Pads to six digits: without that, 00ff00 would become ff00. The width is a minimum and
        // holds for the next output only.
        text << std::hex << std::setw(6) << std::setfill('0') << colour;
        return text.str();
    }
    template <class... Parts>
    static std::string join(const char* name, const Parts&... parts) {
        // Numbers take the stream's default form, so 320.0 is written as 320 and a third as
        // 0.333333.
        std::ostringstream text;
        text << name;
        ((text << ' ' << parts), ...);
        return text.str();
    }
    // For a single rectangle this overload is preferred to the template, and it passes the four
    // numbers on to it.
    static std::string join(const char* name, const base::Rect& r) {
        return join(name, r.x, r.y, r.width, r.height);
    }
    static std::string name(const base::Image& image) { return image.name.empty() ? "snapshot" : image.name; }

    static std::string line(const base::draw::SetStroke& command) {
        // A command without a stroke turns the outline off and gets a line of its own.
        return command.stroke ? join("stroke", hex(command.stroke->colour), command.stroke->width) : "no stroke";
    }
    static std::string line(const base::draw::BeginFill& command) {
        if (auto* solid = std::get_if<base::SolidFill>(&command.fill)) {
            // An opaque fill is written without its alpha: "fill 1b2430", but "fill 1b2430 0.5" at
            // half.
            return solid->alpha == 1 ? join("fill", hex(solid->colour))
                                     : join("fill", hex(solid->colour), solid->alpha);
        }
        if (auto* image = std::get_if<base::ImageFill>(&command.fill))
            return join("fill image", name(image->image));
        // Whatever is neither solid nor an image ends here, and its colours are not written.
        return "fill gradient";
    }
    static std::string line(const base::draw::EndFill&) { return "end fill"; }
    static std::string line(const base::draw::MoveTo& command) { return join("move", command.to.x, command.to.y); }
    static std::string line(const base::draw::LineTo& command) { return join("line", command.to.x, command.to.y); }
    static std::string line(const base::draw::CurveTo& command) {
        // Only the point where the curve ends is written.
        return join("curve", command.to.x, command.to.y);
    }
    static std::string line(const base::draw::DrawRect& command) { return join("rect", command.rect); }
    static std::string line(const base::draw::DrawRoundRect& command) { return join("round rect", command.rect); }
    static std::string line(const base::draw::DrawCircle& command) {
        return join("circle", command.center.x, command.center.y, command.radius);
    }
    static std::string line(const base::draw::DrawText& command) {
        // Of the format only the colour is written, so a change of its other values does not show.
        return join("text", command.text, hex(command.format.colour));
    }
    static std::string line(const base::draw::DrawImage& command) {
        // The joined string lives until the whole expression is done, so the pointer stays valid
        // during the call.
        return join(("image " + name(command.image)).c_str(), command.target);
    }
};

}  // namespace stage
