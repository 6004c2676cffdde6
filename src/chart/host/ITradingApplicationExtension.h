// An extension that a desktop host loads. The mobile application has none.
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "base/XmlNode.h"
#include "chart/host/ICustomPriceListener.h"

namespace base {
// Forward declarations are enough, because this header uses both types only inside
// `std::shared_ptr` in signatures.
class IDateConverter;
class ObservableList;
}  // namespace base

namespace chart {

class IExtensionView;
class ITradingApplication;

// Gives a host one interface to start an extension, fetch its menu and toolbar data, and create,
// update and destroy its views. Views are handed out as shared pointers, while later calls take
// them by reference, so the caller must keep a view alive during such a call.
class ITradingApplicationExtension {
public:
    using ViewRef = std::shared_ptr<IExtensionView>;

    virtual ~ITradingApplicationExtension() = default;

    virtual void preinitialize() = 0;
    // The host comes by reference and so cannot be null, but its services can be:
    // `DefaultApplication` has none.
    virtual bool initExtension(ITradingApplication& host) = 0;  // false if it could not start
    virtual void finalizeExtension() = 0;
    virtual std::vector<base::XmlNodeRef> getMenuBarData() const = 0;
    virtual std::shared_ptr<base::ObservableList> getToolbarData() const = 0;
    virtual std::string extensionId() const = 0;

    virtual ViewRef createView(std::string_view kind, bool inNewSpace = false, bool floating = false) = 0;
    virtual ViewRef createSimpleView(std::string_view kind, std::string_view instrument, bool isBid,
                                     bool showCustomPrice) = 0;
    virtual void reloadSimpleView(IExtensionView& view, std::string_view instrument, bool isBid) = 0;
    // Carries a price from the host to the view; the trader's drags travel the other way, through
    // `ICustomPriceListener`.
    virtual void updateExtensionViewCustomPrice(CustomPriceType type, IExtensionView& view, bool isBid,
                                                double price) = 0;
    // The raw pointer passes no ownership. Remove the listener from the same view before
    // destroying it.
    virtual void addExtensionViewCustomPriceListener(IExtensionView& view, ICustomPriceListener* listener) = 0;
    virtual void removeExtensionViewCustomPriceListener(IExtensionView& view, ICustomPriceListener* listener) = 0;
    virtual ViewRef createViewFromLayout(std::string_view kind, const base::XmlNode& layout,
                                         bool inNewSpace = false) = 0;
    virtual void saveView(IExtensionView& view) = 0;
    virtual void destroyView(IExtensionView& view) = 0;

    virtual void setUTCDateConverter(std::shared_ptr<base::IDateConverter> converter) = 0;
    virtual void saveOptions() = 0;
    virtual void bindTransport() = 0;
    virtual std::string defaultViewTitle() const = 0;
};

}  // namespace chart
