// The bounds of a number option. The restriction says which bounds are included: "[]" both, "(]" only the upper
// one, "][" everything except the values between them, ">" only values above the lower one.
#pragma once

#include <string>

#include "config/options/IOptionConstraints.h"

namespace config {

class NumberOptionConstraints final : public IOptionConstraints {
public:
    NumberOptionConstraints(std::string restriction, double min, double max)
        : mRestriction(std::move(restriction)), mMin(min), mMax(max) {}

    const std::string& restriction() const { return mRestriction; }
    double min() const { return mMin; }
    double max() const { return mMax; }

    bool validateValue(const base::Value& value) const override;

private:
    std::string mRestriction;
    double mMin;
    double mMax;
};

}  // namespace config
