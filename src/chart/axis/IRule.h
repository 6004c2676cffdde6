// An axis along one edge of a canvas, as the canvas and the owners of tags see it.
#pragma once

#include <memory>

namespace chart {

class IRuleCanvas;
class Tag;

class IRule {
public:
    virtual ~IRule() = default;

    virtual void draw() = 0;  // called by the owner canvas at each of its paints
    virtual void addTag(std::shared_ptr<Tag> tag) = 0;
    virtual void removeTag(const Tag& tag) = 0;
    virtual IRuleCanvas* ownerCanvas() const = 0;  // null after `finalize`
    virtual void finalize() = 0;
};

}  // namespace chart
