// The application that hosts the charts. The chart library reaches the trading session and its data only this way.
#pragma once

#include <string_view>

namespace model {
class FXDataModel;
}
namespace net {
class ITradingTransportProvider;
}
namespace stage {
class DisplayObject;
}

namespace chart {

class IDialogsManager;
class IExtensionView;
class IInstrumentsSubscription;
class ISoundCollection;
class ITradingApplicationExtension;
class ITradingProperties;

// Every getter gives null where the host has no such service.
class ITradingApplication {
public:
    virtual ~ITradingApplication() = default;

    virtual void addExtensionView(ITradingApplicationExtension& extension, IExtensionView& view, bool inNewSpace,
                                  std::string_view spaceName = {}) = 0;
    virtual void closeExtensionView(IExtensionView& view) = 0;
    virtual bool isNewSpaceAvailable() const = 0;  // whether the host can open another workspace
    virtual stage::DisplayObject* mainFrame() = 0;

    virtual net::ITradingTransportProvider* transportProvider() = 0;
    virtual IDialogsManager* dialogsManager() = 0;
    virtual IInstrumentsSubscription* instrumentsSubscription() = 0;  // null: every instrument is subscribed
    virtual ISoundCollection* defaultSounds() = 0;
    virtual ITradingProperties* tradingProperties() = 0;
    virtual model::FXDataModel* dataModel() = 0;
};

}  // namespace chart
