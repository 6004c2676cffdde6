// Records what is painted: the changed rectangles, and the commands that were replayed in them.
#pragma once

#include <string>
#include <vector>

#include "base/ports/Surface.h"
#include "stage/fakes/DrawingText.h"

namespace stage {

class RecordingSurface final : public base::Surface {
public:
    void begin(const base::Rect& changed) override { rectangles.push_back(changed); }
    bool push(const base::Layer&) override { return true; }
    void draw(const base::Drawing& commands) override {
        for (auto& line : DrawingText::of(commands)) lines.push_back(std::move(line));
    }
    void pop() override {}
    void end() override {}

    void clear() {
        rectangles.clear();
        lines.clear();
    }

    std::vector<base::Rect> rectangles;
    std::vector<std::string> lines;
};

}  // namespace stage
