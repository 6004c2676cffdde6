// The trading dialogs that a chart may ask its host to open. An empty text or a rate of 0 means "not chosen".
#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace config {
class ExternalizationManager;
}
namespace model {
class OpenPosition;
}

namespace chart {

class IDialogsManager {
public:
    virtual ~IDialogsManager() = default;

    // The order kind is "Market" or "Entry", the side "buy" or "sell".
    virtual void showCreateOrder(std::string_view orderKind, std::string_view side = {},
                                 std::string_view instrument = {}, double rate = 0) = 0;
    virtual void showStopLimit(bool stop, bool limit, std::string_view instrument = {}, double rate = 0) = 0;
    virtual void showEntryRate(std::string_view instrument = {}, double rate = 0) = 0;
    virtual void showEntryStopLimit(bool stop, std::string_view instrument = {}, double rate = 0) = 0;
    virtual void showClosePosition(const std::vector<std::shared_ptr<model::OpenPosition>>& positions) = 0;
    virtual void showSimpleOCO(std::string_view instrument) = 0;
    virtual void showComplexOCO(std::string_view instrument) = 0;
    virtual void showCloseSymbolPositions(std::string_view account, std::string_view instrument) = 0;
    virtual void showStopLimitNet(std::string_view account, std::string_view instrument, double stopRate = 0,
                                  double limitRate = 0) = 0;
    virtual void showManageExternalObjects(config::ExternalizationManager& manager, int objectKind) = 0;
    virtual void showOptions(const std::vector<std::string>& pages) = 0;
};

}  // namespace chart
