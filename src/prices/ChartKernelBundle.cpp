/*
 * Keeps the indicators bundle name in the current `base::Context`, so `init` and `indicators` must
 * run under the same context to share it.
 */
#include "prices/ChartKernelBundle.h"

#include "base/Context.h"

namespace prices {
namespace {

struct IndicatorsBundle {
    std::string name;
};

}  // namespace

const std::string& ChartKernelBundle::indicators() { return base::Context::current().get<IndicatorsBundle>().name; }

void ChartKernelBundle::init(std::string_view indicatorsBundle) {
    base::Context::current().get<IndicatorsBundle>().name = indicatorsBundle;
}

}  // namespace prices
