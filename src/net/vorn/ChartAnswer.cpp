#include "net/vorn/ChartAnswer.h"

#include <cmath>
#include <cstdint>
#include <memory>
#include <vector>

#include "base/Item.h"
#include "net/session/ChartResponseData.h"

namespace net::vorn {

namespace {

template <class Element, class Read>
auto readChartList(const base::ValueList& list, Read read) {
    std::vector<std::invoke_result_t<Read, const Element&>> records;
    for (const auto& value : list.items) {
        if (const auto element = value.object<Element>()) records.push_back(read(*element));
    }
    return records;
}

ChartInstrumentData readChartInstrument(const base::Item& item) {
    const auto pointSize = item.get("pointSize");
    return {item.get("name").toText(), item.get("precision").toInt(), item.get("sortOrder").toInt(),
            pointSize.isNumber() ? pointSize.toNumber() : 0};
}

ChartPeriodData readChartPeriod(const base::Item& item) {
    return {item.get("id").toText(), item.get("interval").toInt(), item.get("duration").toInt()};
}

ChartHistoryPeriodData readChartBar(const base::ValueList& list) {
    constexpr double latestDate = 1e15;
    const auto at = [&list](std::size_t i) {
        return i < list.items.size() ? list.items[i].toNumber() : ChartHistoryPeriodData::none;
    };
    ChartHistoryPeriodData bar{{}, at(1), at(2), at(3), at(4), at(5), at(6), at(7), at(8), at(9)};
    if (std::abs(at(0)) < latestDate) bar.date = base::CivilTime(static_cast<std::int64_t>(at(0)));
    return bar;
}

}  // namespace

base::Value readChartAnswer(const base::Value& answer) {
    const auto item = answer.object<base::Item>();
    if (!item) return answer;
    if (const auto error = item->get("error"); error.hasValue())
        return std::make_shared<ChartErrorResponseData>(error.toText());

    if (const auto list = item->get("instruments").object<base::ValueList>()) {
        auto data = std::make_shared<ChartInstrumentResponseData>();
        data->instruments = readChartList<base::Item>(*list, readChartInstrument);
        return data;
    }
    if (const auto list = item->get("periods").object<base::ValueList>()) {
        auto data = std::make_shared<ChartPeriodResponseData>();
        data->periods = readChartList<base::Item>(*list, readChartPeriod);
        return data;
    }
    if (const auto list = item->get("historyPeriods").object<base::ValueList>()) {
        auto data = std::make_shared<ChartHistoryResponseData>();
        data->historyPeriods = readChartList<base::ValueList>(*list, readChartBar);
        if (const auto minute = item->get("lastMinute"); minute.isText()) data->lastMinute = minute.toText();
        data->lastMinuteVolume = item->get("lastMinuteVolume").toNumber();
        return data;
    }
    return answer;
}

}  // namespace net::vorn
