// Loads the chart's texts and registers its options in the current context, as the chart module does.
#pragma once

#include "base/LocalStore.h"
#include "base/ResourceManager.h"
#include "base/fakes/FolderResources.h"
#include "base/fakes/MemoryFileStore.h"
#include "chart/options/ChartOptions.h"

namespace chart {

struct ChartResources {
    ChartResources() {
        base::ResourceManager::instance().load(files);
        options->registerOptions(files);
    }

    base::FolderResources files{"resources"};
    base::MemoryFileStore disk;
    base::LocalStore stores{disk};
    std::shared_ptr<ChartOptions> options = std::make_shared<ChartOptions>(stores);
};

}  // namespace chart
