#include "gallery/TradingLists.h"

#include <array>
#include <cmath>
#include <vector>

#include "base/NumberText.h"
#include "base/Record.h"
#include "stage/Animation.h"
#include "stage/Stage.h"
#include "stage/styles/ByDevice.h"
#include "stage/styles/Look.h"
#include "ui/lists/DetailedList.h"
#include "ui/lists/DetailedListItemRenderer.h"
#include "ui/lists/IListItemLabelFormatter.h"
#include "ui/lists/StyleableTextLabel.h"

namespace gallery {

namespace {

namespace look = stage::look;
using ui::StyleableTextLabel, ui::StyleableTextLabels;

double sized(double at320, double at240, double at160) { return stage::byDensity<double>(at160, at240, at320); }

// Texts by their baseline, and by their left or their right end.
constexpr double ascent = 0.9277, before = 2, after = 3;
void placeLeft(StyleableTextLabel& label, double x, double baseline) {
    label.measuredTextSize();
    label.setPosition({x - before, std::round(baseline - before - label.defaultFormat().size * ascent)});
}
void placeRight(StyleableTextLabel& label, double right, double baseline) {
    placeLeft(label, right + after + before - label.measuredTextSize().width, baseline);
}

// ---- a price that moves

class PriceCell final : public stage::DisplayObject {
public:
    PriceCell() { setPointerEnabled(false); }

    void show(stage::Rect place, int direction, bool turned) {
        setPosition(place.origin());
        if (place.size() == mSize && direction == mDirection) return;
        mSize = place.size();
        mDirection = direction;
        mTurn = nullptr;
        draw(0);
        if (!turned || !stage()) return;
        mTurn = std::make_unique<stage::Animation>(*stage(), 400, stage::sineEasing(0));
        mTurn->animate(1, 0, [this](double light) { draw(light); });
        mTurn->play();
    }

private:
    void draw(double light) {
        auto& canvas = graphics();
        canvas.clear();
        const auto fill = [&](auto paint, stage::Rect rect) {
            canvas.fill(paint);
            canvas.rect(rect);
            canvas.endFill();
        };
        fill(look::line, {0, 0, 1, mSize.height});
        if (mDirection == 0) return;
        const double left = sized(7, 5, 4), top = sized(6, 5, 3);
        const stage::Rect panel{left, top, mSize.width - left - top, mSize.height - 2 * top};
        const auto colour = mDirection > 0 ? look::up : look::down;
        const double strong = 0.08 + 0.34 * light, thickness = sized(3, 2, 2);
        stage::Gradient shade{.box = panel, .rotation = mDirection > 0 ? 90.0 : -90.0};
        shade.stops = {{colour, strong, 0}, {colour, 0, 153 + 102 * light}};
        fill(shade, panel);
        fill(colour, {panel.x, mDirection > 0 ? panel.y : panel.bottom() - thickness, panel.width, thickness});
    }

    stage::Size mSize;
    int mDirection = 0;
    std::unique_ptr<stage::Animation> mTurn;
};

// ---- rates

enum Rate { Symbol, Time, SellSmall, SellLarge, SellPip, BuySmall, BuyLarge, BuyPip, Spread, Low, High };

class RateRow final : public ui::DetailedListItemRenderer {
public:
    RateRow() {
        for (auto& each : mCells) addChild(each = stage::make<PriceCell>());
    }

protected:
    void updateDisplayList(double width, double height) override {
        DetailedListItemRenderer::updateDisplayList(width, height);
        if (!data()) return;  // out of view, until it gets another item
        const double cell = sized(188, 141, 93), left[] = {sized(200, 150, 98), sized(452, 339, 227)};
        const char* fields[] = {"sellMove", "buyMove"};
        for (std::size_t i = 0; i < mCells.size(); ++i)
            mCells[i]->show({left[i], 0, cell, height - 1}, data()->get(fields[i]).toInt(), data() == mShown);
        mShown = data();
    }
    void renderBackground(double width, double height) override {
        DetailedListItemRenderer::renderBackground(width, height);
        graphics().fill(look::line);
        graphics().rect({sized(388, 291, 191), 0, 1, height});
        graphics().endFill();
    }

private:
    std::array<std::shared_ptr<PriceCell>, 2> mCells;
    base::ItemRef mShown;
};

struct RateFormatter final : ui::IListItemLabelFormatter {
    void cacheValues(const base::ItemRef& item) override {
        for (const int i : {0, 1}) prices[i] = base::toFixed(item->get(i == 0 ? "sell" : "buy").toNumber(), 5);
    }
    std::string format(const base::ItemRef& item, const ui::ListItemDetail& detail) override {
        const auto& price = prices[detail.fieldId >= BuySmall];
        switch (detail.fieldId) {
            case SellSmall:
            case BuySmall:
                return price.substr(0, price.size() - 3);
            case SellLarge:
            case BuyLarge:
                return price.substr(price.size() - 3, 2);
            case SellPip:
            case BuyPip:
                return price.substr(price.size() - 1);
            case Low:
                return "L " + base::toFixed(item->get("low").toNumber(), 5);
            case High:
                return "H " + base::toFixed(item->get("high").toNumber(), 5);
            default:
                return item->get(detail.dataField).toText();
        }
    }
    bool isStaticFormat(const base::ItemRef&, const ui::ListItemDetail& detail) const override {
        return detail.fieldId == Symbol;
    }

    std::string prices[2];
};

struct RateLayout final : ui::IListItemLayout {
    void layoutHeaderLabels(const StyleableTextLabels& labels, double) override {
        const double ends[] = {0, sized(358, 269, 177), sized(451, 338, 224), sized(610, 458, 306)};
        labels[0]->setX(sized(18, 13, 8));
        for (std::size_t i = 1; i < labels.size(); ++i)
            labels[i]->setX(ends[i] + after - labels[i]->measuredTextSize().width);
    }
    void layoutLabels(ui::IDetailedListItemRenderer& row, bool) override {
        const double left = sized(20, 15, 10), second = sized(80, 64, 41), gap = sized(3, 3, 2);
        placeLeft(*row.getLabel(Symbol), left, sized(46, 36, 23));
        placeLeft(*row.getLabel(Time), left, second);
        placeRight(*row.getLabel(Spread), sized(435, 326, 218), sized(48, 38, 24));
        for (const bool buy : {false, true}) {
            const int first = buy ? BuySmall : SellSmall;
            double right = buy ? sized(610, 458, 306) : sized(358, 269, 177);
            placeRight(*row.getLabel(buy ? High : Low), right - sized(18, 13, 8), second);
            for (const int part : {2, 1, 0}) {
                auto& label = *row.getLabel(first + part);
                placeRight(label, right, part == 2 ? sized(36, 29, 17) : sized(51, 40, 25));
                right -= label.measuredTextSize().width - before - after + gap;
            }
        }
    }
    void layoutFooterLabels(const StyleableTextLabels&, double) override {}
    base::Size measureItem(ui::IDetailedListItemRenderer&) override { return {0, sized(100, 80, 52)}; }
};

std::string_view rateStyle(const base::ItemRef&, int field) {
    constexpr std::string_view names[] = {"symbolName",         "symbolUpdateTime",  "symbolSmall",
                                          "symbolLarge",        "symbolPip",         "symbolSmall",
                                          "symbolLarge",        "symbolPip",         "symbolSpreadNormal",
                                          "symbolHighLowValue", "symbolHighLowValue"};
    return names[field];
}

// ---- positions

enum Position { Side, PositionSymbol, Amount, Profit, Opened, Now };

struct PositionFormatter final : ui::IListItemLabelFormatter {
    void cacheValues(const base::ItemRef&) override {}
    std::string format(const base::ItemRef& item, const ui::ListItemDetail& detail) override {
        return item->get(detail.dataField).toText();
    }
    bool isStaticFormat(const base::ItemRef&, const ui::ListItemDetail&) const override { return false; }
};

struct PositionLayout final : ui::IListItemLayout {
    static void columns(const StyleableTextLabels& labels, double width) {
        labels[0]->setX(sized(18, 13, 8));
        const double amount = sized(420, 315, 210), profit = width - sized(20, 15, 10);
        labels[1]->setX(amount + after - labels[1]->measuredTextSize().width);
        labels[2]->setX(profit + after - labels[2]->measuredTextSize().width);
    }
    void layoutHeaderLabels(const StyleableTextLabels& labels, double width) override { columns(labels, width); }
    void layoutFooterLabels(const StyleableTextLabels& labels, double width) override { columns(labels, width); }
    void layoutLabels(ui::IDetailedListItemRenderer& row, bool) override {
        const double left = sized(20, 15, 10), first = sized(41, 31, 20), second = sized(73, 55, 37);
        const auto after = [&](int field, int other, double baseline) {
            auto& before = *row.getLabel(other);
            placeLeft(*row.getLabel(field), before.x() + before.measuredTextSize().width + 3, baseline);
        };
        placeLeft(*row.getLabel(Side), left, first);
        after(PositionSymbol, Side, first);
        placeLeft(*row.getLabel(Opened), left, second);
        after(Now, Opened, second);
        placeRight(*row.getLabel(Amount), sized(420, 315, 210), first);
        placeRight(*row.getLabel(Profit), row.width() - sized(20, 15, 10), first);
    }
    base::Size measureItem(ui::IDetailedListItemRenderer&) override { return {0, sized(93, 70, 47)}; }
};

std::string_view positionStyle(const base::ItemRef& item, int field) {
    const bool buy = item->get("side").toText() == "Buy", lost = item->get("profit").toText().starts_with('-');
    switch (field) {
        case Side:
            return buy ? "labelBuy" : "labelSell";
        case PositionSymbol:
            return "symbolName";
        case Amount:
            return "labelTradeAmountBuy";
        case Profit:
            return lost ? "labelTradeGrossPLNeg" : "labelTradeGrossPLPos";
        case Now:
            return lost ? "detailsListValueNeg" : "detailsListValuePos";
        default:
            return "symbolTime";
    }
}

}  // namespace

// ---- the market

Market::Market(std::size_t count) : mRates(std::make_shared<base::ObservableList>()) {
    struct Quote {
        const char* symbol;
        double sell, buy;
        const char* spread;
        double low, high;
        const char* time;
        int sellMove, buyMove;
    };
    constexpr Quote quotes[] = {{"EUR/USD", 1.08437, 1.08449, "1.2", 1.08214, 1.08692, "14:32:07", 1, 1},
                                {"GBP/USD", 1.27084, 1.27101, "1.7", 1.26733, 1.27316, "14:32:08", 1, 1},
                                {"USD/CHF", 0.88412, 0.88429, "1.7", 0.88265, 0.88740, "14:32:05", -1, -1},
                                {"AUD/USD", 0.65371, 0.65385, "1.4", 0.65190, 0.65528, "14:32:02", 0, 0},
                                {"USD/CAD", 1.35218, 1.35239, "2.1", 1.34987, 1.35460, "14:32:08", -1, 1}};
    for (std::size_t i = 0; i < count; ++i) {
        const auto& each = quotes[i % std::size(quotes)];
        mRates->add(std::make_shared<base::Record>(base::Record{{"currency", each.symbol},
                                                                {"sell", each.sell},
                                                                {"buy", each.buy},
                                                                {"spread", each.spread},
                                                                {"low", each.low},
                                                                {"high", each.high},
                                                                {"time", each.time},
                                                                {"sellMove", each.sellMove},
                                                                {"buyMove", each.buyMove}}));
    }
}

void Market::move(std::size_t count) {
    std::vector<base::ItemRef> moved;
    for (; count > 0; --count) {
        const auto& item = mRates->at(mRandom() % mRates->length());
        for (const char* side : {"sell", "buy"}) {
            const double step = (static_cast<double>(mRandom() % 9) - 4) / 1e5;
            item->set(side, item->get(side).toNumber() + step);
            if (step != 0) item->set(std::string(side) + "Move", step > 0 ? 1 : -1);
        }
        moved.push_back(item);
    }
    mRates->update(std::move(moved));
}

std::shared_ptr<ui::DetailedList> ratesList(const Market& market) {
    auto list = stage::make<ui::DetailedList>();
    list->setDetails({{Symbol, "currency"},
                      {Time, "time"},
                      {SellSmall, "sell"},
                      {SellLarge, "sell"},
                      {SellPip, "sell"},
                      {BuySmall, "buy"},
                      {BuyLarge, "buy"},
                      {BuyPip, "buy"},
                      {Spread, "spread"},
                      {Low, "low"},
                      {High, "high"}});
    list->setItemRenderer(stage::factory<RateRow>());
    list->setItemStyleFunction(rateStyle);
    list->setItemLayout(std::make_shared<RateLayout>());
    list->setLabelFormatter(std::make_shared<RateFormatter>());
    list->setHeaderLabels({"Symbol", "Sell", "Spread", "Buy"});
    list->setHasHeader(true);
    list->setDataProvider(market.rates());
    return list;
}

std::shared_ptr<ui::DetailedList> positionsList() {
    constexpr const char* rows[][6] = {
        {"Buy", "EUR/USD", "150K", "316.50", "3/18/26 13:05 @1.08226 now", "1.08437"},
        {"Sell", "USD/JPY", "100K", "186.46", "3/18/26 11:48 @151.531 now", "151.249"},
        {"Sell", "USD/CAD", "50K", "-72.09", "3/18/26 08:17 @1.35044 now", "1.35239"}};
    auto positions = std::make_shared<base::ObservableList>();
    for (const auto& each : rows) {
        positions->add(std::make_shared<base::Record>(base::Record{{"side", each[0]},
                                                                   {"symbol", each[1]},
                                                                   {"amount", each[2]},
                                                                   {"profit", each[3]},
                                                                   {"opened", each[4]},
                                                                   {"now", each[5]}}));
    }
    auto list = stage::make<ui::DetailedList>();
    list->setDetails({{Side, "side"},
                      {PositionSymbol, "symbol"},
                      {Amount, "amount"},
                      {Profit, "profit"},
                      {Opened, "opened"},
                      {Now, "now"}});
    list->setItemStyleFunction(positionStyle);
    list->setItemLayout(std::make_shared<PositionLayout>());
    list->setLabelFormatter(std::make_shared<PositionFormatter>());
    list->setHeaderLabels({"Symbol", "Amount", "Gross P/L"});
    list->setHasHeader(true);
    list->setDataProvider(positions);
    list->setFooterLabelStyle(2, "listFooterValuePos");
    list->setFooterLabel(0, "Total");
    list->setFooterLabel(1, "300K");
    list->setFooterLabel(2, "430.87");
    return list;
}

}  // namespace gallery
