// A component that shows a text set by its owner: a label, or a title created by a skin.
#pragma once

#include <string>

namespace stage {

class TextDisplay {
public:
    virtual ~TextDisplay() = default;

    virtual const std::string& text() const = 0;
    virtual void setText(std::string text) = 0;
};

}  // namespace stage
