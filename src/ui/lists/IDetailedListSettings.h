// What a row reads of its list, or of whoever shows a single row outside a list.
#pragma once

#include <any>
#include <functional>
#include <memory>
#include <string_view>
#include <vector>

#include "base/Item.h"
#include "ui/lists/ListItemDetail.h"

namespace stage {
class Bitmap;
}

namespace ui {

class IFXController;
class IListItemLabelFormatter;
class IListItemLayout;
class TextStyleRegistry;

// Returns the name of a label's text style. The returned view must refer to a constant.
using ItemStyleFunction = std::function<std::string_view(const base::ItemRef& item, int fieldId)>;

class IDetailedListSettings {
public:
    virtual ~IDetailedListSettings() = default;

    virtual const std::vector<ListItemDetail>& details() const = 0;
    virtual IListItemLayout* itemLayout() const = 0;
    virtual const ItemStyleFunction& itemStyleFunction() const = 0;
    virtual IListItemLabelFormatter* labelFormatter() const = 0;
    virtual IFXController* controller() const = 0;

    // The background of a row in each state, one image for all rows; may be null.
    virtual std::shared_ptr<stage::Bitmap> createNormalSkin() = 0;
    virtual std::shared_ptr<stage::Bitmap> createOddSkin() = 0;
    virtual std::shared_ptr<stage::Bitmap> createEvenSkin() = 0;
    virtual std::shared_ptr<stage::Bitmap> createSelectedSkin() = 0;

    virtual std::any& rendererCache() = 0;  // whatever the rows share; the first one that needs it fills it
    virtual TextStyleRegistry& styleRegistry() = 0;
    virtual bool isItemUpdateDisabled() const = 0;  // rows keep their texts for now: the list is being scrolled
};

}  // namespace ui
