// A popup with a progress bar and a Cancel button.
#pragma once

#include "mobile/screens/ColumnPopup.h"
#include "ui/controls/ProgressBar.h"

namespace mobile {

class FileDownloadingView final : public ColumnPopup {
public:
    FileDownloadingView();

    const std::shared_ptr<ui::ProgressBar> progressBar = makeMember<ui::ProgressBar>("progressBar");
};

}  // namespace mobile
