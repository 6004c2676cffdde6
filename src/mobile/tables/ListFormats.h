// How lists write amounts, rates and dates.
#pragma once

#include <memory>

namespace model {
class FXDataModel;
}
namespace ui {
class DateViewFormatter;
class RateFormatter;
class SymbolAmountFormatter;
}  // namespace ui

namespace mobile {

struct ListFormats {
    std::shared_ptr<ui::SymbolAmountFormatter> amounts;  // none before the first login
    std::shared_ptr<ui::RateFormatter> rates;
    std::shared_ptr<ui::DateViewFormatter> dates;  // without one, dates are shown on the device's clock
    const model::FXDataModel* session = nullptr;   // whose currency and units costs are shown in, if there is one

    static ListFormats chosen();  // as the trader of this application has them at this moment
};

}  // namespace mobile
