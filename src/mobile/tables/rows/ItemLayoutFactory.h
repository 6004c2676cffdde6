// Creates the layout of a row, so that one settings class serves a list, a page and a dialog's header.
//
//     ItemLayoutFactory::of<TradeListItemPhoneLayout>("tradeLayout")
#pragma once

#include <memory>
#include <string>

#include "ui/lists/IListItemLayout.h"

namespace mobile {

class ItemLayoutFactory {
public:
    template <class Layout>
    static ItemLayoutFactory of(std::string styleName) {
        return {[](const std::string& name) -> std::shared_ptr<ui::IListItemLayout> {
                    return std::make_shared<Layout>(name);
                },
                std::move(styleName)};
    }

    std::shared_ptr<ui::IListItemLayout> newInstance() const { return mMake(mStyleName); }

private:
    using Make = std::shared_ptr<ui::IListItemLayout> (*)(const std::string&);
    ItemLayoutFactory(Make make, std::string styleName) : mMake(make), mStyleName(std::move(styleName)) {}

    Make mMake;
    std::string mStyleName;
};

}  // namespace mobile
