// Creates the renderer with which a drop-down bar shows an item.
#pragma once

#include <memory>

#include "base/Item.h"

namespace stage {
class ItemRenderer;
}

namespace mobile {

class IItemRendererFactory {
public:
    virtual ~IItemRendererFactory() = default;

    virtual std::shared_ptr<stage::ItemRenderer> createInstance(const base::ItemRef& item) = 0;
};

}  // namespace mobile
