// The client's own lists over a small market, without an application: for the gallery and for measuring.
#pragma once

#include <memory>
#include <random>

#include "mobile/shell/ViewConfig.h"
#include "model/FXDataModel.h"
#include "stage/Group.h"

namespace mobile {
class TableListController;
}
namespace ui {
class DetailedList;
}

namespace gallery {

// It gets its rows in the first frame after it has come to the display.
class TradingList final : public stage::Group {
public:
    enum class Kind { rates, positions };

    explicit TradingList(Kind kind, int instruments = 5);
    ~TradingList() override;

    ui::DetailedList& list() const { return *mList; }
    void movePrices(int count);  // so many, somewhere among them; the list shows them in the next frame

protected:
    void createChildren() override;

private:
    void addInstruments();
    void addPositions();
    void showRows();

    const Kind mKind;
    const int mInstruments;
    const std::shared_ptr<ui::DetailedList> mList;
    std::minstd_rand mRandom;
    mobile::ViewConfig mView;
    std::unique_ptr<model::FXDataModel> mModel;
    std::shared_ptr<mobile::TableListController> mController;
};

}  // namespace gallery
