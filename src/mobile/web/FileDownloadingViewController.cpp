#include "mobile/web/FileDownloadingViewController.h"

#include <cmath>

#include "base/ports/Ports.h"
#include "mobile/web/FileDownloadingView.h"
#include "ui/contracts/IFXDialog.h"

namespace mobile {
namespace {

constexpr int httpNotModified = 304;
constexpr const char* fixedModificationDate = "Sat, 29 Oct 2010 19:43:31 GMT";

}  // namespace

void FileDownloadingViewController::initialize() {
    DialogControllerBase::initialize();
    base::HttpRequest request{.url = sourceURL, .isDownload = true, .onProgress = [this](auto loaded, auto total) {
                                  showProgress(loaded, total);
                              }};
    if (targetExists()) request.headers.emplace_back("If-Modified-Since", fixedModificationDate);
    mTransfer = ports().http.send(std::move(request), [this](auto response) {
        close(response && store(*response) ? ui::FXDialogResult::OK : ui::FXDialogResult::Cancel);
    });
}

void FileDownloadingViewController::finalize() {
    mTransfer.end();
    DialogControllerBase::finalize();
}

bool FileDownloadingViewController::targetExists() const {
    return ports().files.modified(targetFile.folder, targetFile.name).has_value();
}

void FileDownloadingViewController::showProgress(std::size_t loaded, std::size_t total) {
    if (total == 0) return;
    const auto& view = dynamic_cast<FileDownloadingView&>(*dialog()->view());
    view.progressBar->setCurrentValue(std::round(100.0 * static_cast<double>(loaded) / static_cast<double>(total)));
}

bool FileDownloadingViewController::store(const base::HttpResponse& response) {
    if (result()) return false;  // cancelled, and still fading out
    if (response.status == httpNotModified) return targetExists();
    if (response.status / 100 != 2) return false;
    auto& files = ports().files;
    return static_cast<bool>(files.write(targetFile.folder, targetFile.name, response.body));
}

}  // namespace mobile
