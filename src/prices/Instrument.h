// A symbol as the charts know it: its name, the digits of its prices and the size of its pip. Immutable.
#pragma once

#include <cmath>
#include <memory>
#include <string>
#include <utility>

namespace prices {

class Instrument {
public:
    Instrument(std::string name, int precision, double pointSize)
        : mName(std::move(name)),
          mPrecision(precision),
          mPointSize(pointSize),
          mHasHalfPip(std::pow(10.0, -static_cast<double>(precision)) < pointSize - 1e-8) {}
    virtual ~Instrument() = default;

    const std::string& getName() const { return mName; }
    int getPrecision() const { return mPrecision; }
    double pointSize() const { return mPointSize; }
    bool hasHalfPip() const { return mHasHalfPip; }  // the last digit of a price is a fraction of a pip
    const std::string& toString() const { return mName; }

private:
    std::string mName;
    int mPrecision;
    double mPointSize;
    bool mHasHalfPip;
};

using InstrumentRef = std::shared_ptr<const Instrument>;

}  // namespace prices
