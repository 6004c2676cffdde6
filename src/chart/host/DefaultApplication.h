// The host of a chart that runs without a trading application. It offers no service.
#pragma once

#include "chart/host/ITradingApplication.h"

namespace chart {

// Answers the whole host interface with nothing: requests to add or close a view are ignored, a
// new workspace is refused and the getters give null. It has no state of its own, and callers must
// test each pointer before use.
class DefaultApplication : public ITradingApplication {
public:
    // The default for the space name belongs to the base declaration, so a call made through this
    // type must pass all four arguments.
    void addExtensionView(ITradingApplicationExtension&, IExtensionView&, bool, std::string_view) override {}
    void closeExtensionView(IExtensionView&) override {}
    bool isNewSpaceAvailable() const override { return false; }
    stage::DisplayObject* mainFrame() override { return nullptr; }

    net::ITradingTransportProvider* transportProvider() override { return nullptr; }
    IDialogsManager* dialogsManager() override { return nullptr; }
    // Null does not mean an empty list here: every instrument then counts as subscribed.
    IInstrumentsSubscription* instrumentsSubscription() override { return nullptr; }
    ISoundCollection* defaultSounds() override { return nullptr; }
    ITradingProperties* tradingProperties() override { return nullptr; }
    model::FXDataModel* dataModel() override { return nullptr; }
};

}  // namespace chart
