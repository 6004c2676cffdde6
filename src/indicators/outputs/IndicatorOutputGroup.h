// Output streams that are drawn together instead of one by one.
#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

namespace indicators {

enum class IndicatorOutputGroupType {
    CHANNEL,    // IndicatorOutputGroupChannel
    FROMTOBAR,  // no indicator creates one
    CANDLE,     // IndicatorOutputGroupCandle
};

class IndicatorOutputGroup {
public:
    virtual ~IndicatorOutputGroup() = default;

    IndicatorOutputGroupType type() const { return mType; }
    const std::string& id() const { return mId; }
    const std::string& label() const { return mLabel; }

    // Called after each pass of the instance, with the first period that it may have changed.
    virtual void update(int /*from*/) {}

protected:
    IndicatorOutputGroup(IndicatorOutputGroupType type, std::string id, std::string label)
        : mType(type), mId(std::move(id)), mLabel(std::move(label)) {}

private:
    IndicatorOutputGroupType mType;
    std::string mId;
    std::string mLabel;
};

using IndicatorOutputGroups = std::vector<std::shared_ptr<IndicatorOutputGroup>>;

}  // namespace indicators
