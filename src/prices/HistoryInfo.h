// Says what a history is a series of: a price field or an output of an indicator. Saved charts store the three
// fields.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "prices/HistorySourceType.h"

namespace prices {

// Copying by value keeps only the three fields below; use `clone` where a subclass may be behind
// the reference. There are no setters, but assignment replaces all three.
class HistoryInfo {
public:
    // These texts are the source ids of the price fields and so reach saved charts: a changed text
    // would no longer match the charts saved before.
    static constexpr std::string_view SOURCE_TICK = "tick";
    static constexpr std::string_view SOURCE_BAR = "bar";
    static constexpr std::string_view SOURCE_OPEN = "open";
    static constexpr std::string_view SOURCE_CLOSE = "close";
    static constexpr std::string_view SOURCE_HIGH = "high";
    static constexpr std::string_view SOURCE_LOW = "low";
    static constexpr std::string_view SOURCE_VOLUME = "volume";
    static constexpr std::string_view SOURCE_TYPICAL = "typical";
    static constexpr std::string_view SOURCE_MEDIAN = "median";
    static constexpr std::string_view SOURCE_WEIGHTED = "weighted";

    // Only declared here, as the class is still incomplete. The definitions below the class are
    // inline, so that several source files can include this header.
    static const HistoryInfo TICK, BAR, OPEN, CLOSE, HIGH, LOW, VOLUME, TYPICAL, MEDIAN, WEIGHTED;

    // Copies both texts, so the views need to stay valid only during the call. The sub id stays
    // empty for the constants below.
    HistoryInfo(HistorySourceType type, std::string_view sourceId, std::string_view sourceSubId = "")
        : mType(type), mSourceId(sourceId), mSourceSubId(sourceSubId) {}
    virtual ~HistoryInfo() = default;

    HistorySourceType sourceType() const { return mType; }
    const std::string& sourceId() const { return mSourceId; }
    const std::string& sourceSubId() const { return mSourceSubId; }

    // True when the three fields are equal, whatever a subclass adds.
    bool compare(const HistoryInfo& other) const {
        // Equality goes by content, not by address: a new HistoryInfo of type PRICE with the id
        // "typical" equals TYPICAL.
        return mType == other.mType && mSourceId == other.mSourceId && mSourceSubId == other.mSourceSubId;
    }
    friend bool operator==(const HistoryInfo& a, const HistoryInfo& b) { return a.compare(b); }
    // A subclass has to override this; otherwise the copy is a plain HistoryInfo without what the
    // subclass adds.
    virtual std::shared_ptr<HistoryInfo> clone() const { return std::make_shared<HistoryInfo>(*this); }

private:
    HistorySourceType mType;
    std::string mSourceId;
    std::string mSourceSubId;
};

inline const HistoryInfo HistoryInfo::TICK{HistorySourceType::PRICE, SOURCE_TICK};
inline const HistoryInfo HistoryInfo::BAR{HistorySourceType::PRICE, SOURCE_BAR};
inline const HistoryInfo HistoryInfo::OPEN{HistorySourceType::PRICE, SOURCE_OPEN};
inline const HistoryInfo HistoryInfo::CLOSE{HistorySourceType::PRICE, SOURCE_CLOSE};
inline const HistoryInfo HistoryInfo::HIGH{HistorySourceType::PRICE, SOURCE_HIGH};
inline const HistoryInfo HistoryInfo::LOW{HistorySourceType::PRICE, SOURCE_LOW};
inline const HistoryInfo HistoryInfo::VOLUME{HistorySourceType::PRICE, SOURCE_VOLUME};
inline const HistoryInfo HistoryInfo::TYPICAL{HistorySourceType::PRICE, SOURCE_TYPICAL};
inline const HistoryInfo HistoryInfo::MEDIAN{HistorySourceType::PRICE, SOURCE_MEDIAN};
inline const HistoryInfo HistoryInfo::WEIGHTED{HistorySourceType::PRICE, SOURCE_WEIGHTED};

}  // namespace prices
