// Makes the axis tags of lines, so that a host can give them its own look.
#pragma once

#include <memory>

#include "base/drawing/Colour.h"

namespace chart {

class Tag;

class ITagFactory {
public:
    virtual ~ITagFactory() = default;

    // A VTag for a horizontal line, an HTag for a vertical one.
    virtual std::shared_ptr<Tag> newInstance() = 0;
};

// A factory whose tags take the colour of their line.
class IIndicatorLevelTagFactory : public ITagFactory {
public:
    virtual base::Colour levelColor() const = 0;
    virtual void setLevelColor(base::Colour colour) = 0;  // for the tags made from now on
};

}  // namespace chart
