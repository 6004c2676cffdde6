#include "mobile/web/FileDownloadingView.h"

#include "base/LocalizedText.h"
#include "config/texts/ViewResourceId.h"
#include "ui/contracts/ControlId.h"

namespace mobile {

FileDownloadingView::FileDownloadingView() {
    setTitle(base::localizedText(config::ViewResourceId::LbUserGuide));
    progressBar->setPercentWidth(100);
    setColumn({message(config::ViewResourceId::LbDownloading), progressBar});
    setButtons({{ui::ControlId::CancelButton, config::ViewResourceId::BtnCancel}});
}

}  // namespace mobile
