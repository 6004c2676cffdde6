// Whatever shows a text that its owner sets: a label, or a title that a skin has made itself.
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
