// The chart library, set up over one source of prices. All charts of a process share one host.
#pragma once

#include <memory>

#include "base/LocalStore.h"
#include "base/fakes/MemoryFileStore.h"
#include "chart/control/ChartControlModule.h"
#include "prices/collection/CollectionManager.h"

namespace gallery {

class ChartHost {
public:
    ChartHost(const base::Ports& ports, std::shared_ptr<prices::ITransport> transport,
              std::shared_ptr<prices::IQuoteSource> quotes);

    std::unique_ptr<chart::ChartControlImpl> createChart();  // it must not outlive the host
    // For a chart that is on the display. It appears when the bars have come.
    void load(chart::ChartControl& control, std::string_view symbol, std::string_view barSize,
              int barsInView) const;

private:
    base::MemoryFileStore mFiles;  // nothing is stored between runs
    base::LocalStore mStores{mFiles};
    std::shared_ptr<prices::ITransport> mTransport;
    chart::ChartControlModule mModule;
    std::shared_ptr<prices::CollectionManager> mHistories;
};

}  // namespace gallery
