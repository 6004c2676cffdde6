// Lists as a trader sees them, over a small market of their own: for the gallery and for measuring.
#pragma once

#include <memory>
#include <random>

#include "base/ObservableList.h"

namespace ui {
class DetailedList;
}

namespace gallery {

// So many symbols with prices, and what has happened to them.
class Market {
public:
    explicit Market(std::size_t count);

    const std::shared_ptr<base::ObservableList>& rates() const { return mRates; }
    void move(std::size_t count);  // so many prices, somewhere among them, in one notice

private:
    std::shared_ptr<base::ObservableList> mRates;
    std::minstd_rand mRandom;
};

std::shared_ptr<ui::DetailedList> ratesList(const Market& market);
std::shared_ptr<ui::DetailedList> positionsList();

}  // namespace gallery
