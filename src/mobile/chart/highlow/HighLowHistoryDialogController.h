// Shows a symbol's high, low and change in six periods. The figures are those of the moment at which the daily bars
// arrive; a period that cannot be computed stays empty. It needs a session.
#pragma once

#include <memory>
#include <string>

#include "prices/PriceType.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace prices {
class IHistoryBar;
}

namespace mobile {

class HighLowHistoryLoader;
class HighLowHistoryView;
struct Registries;

class HighLowHistoryDialogController final : public ui::DialogControllerBase {
public:
    HighLowHistoryDialogController();
    ~HighLowHistoryDialogController() override;

    // Set these before it is shown.
    std::string instrument;
    prices::PriceType priceType = prices::PriceType::ASK;

protected:
    void initialize() override;
    void finalize() override;

private:
    HighLowHistoryView& view() const;
    void showEntries(const prices::IHistoryBar* days);

    std::unique_ptr<HighLowHistoryLoader> mLoader;
};

void registerHighLowHistory(const Registries& registries);

}  // namespace mobile
