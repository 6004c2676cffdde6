// Downloads one address into one file and shows the progress. The result is OK only if the file is then up to date;
// a download that fails or is cancelled leaves an existing file as it was.
#pragma once

#include <string>

#include "base/FileStore.h"
#include "base/ports/HttpClient.h"
#include "mobile/shell/ApplicationAccess.h"
#include "ui/dialogs/DialogControllerBase.h"

namespace mobile {

class FileDownloadingViewController final : public ui::DialogControllerBase, private ApplicationAccess {
public:
    struct File {
        base::Folder folder = base::Folder::cache;
        std::string name;
    };

    // Set both before the dialog is shown.
    std::string sourceURL;
    File targetFile;

protected:
    void initialize() override;
    void finalize() override;

private:
    bool targetExists() const;
    void showProgress(std::size_t loaded, std::size_t total);
    bool store(const base::HttpResponse& response);

    base::Subscription mTransfer;
};

}  // namespace mobile
