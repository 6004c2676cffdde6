// The tools of a desktop. It has no share sheet, so sharing saves the file in a folder. All other calls, those of
// the usage statistics included, do nothing.
#pragma once

#include <QStandardPaths>
#include <QString>
#include <functional>

#include "base/ports/Tools.h"

namespace qt {

class QtTools final : public base::Tools {
public:
    explicit QtTools(QString folder = QStandardPaths::writableLocation(QStandardPaths::DownloadLocation))
        : mFolder(std::move(folder)) {}

    bool isAvailable() const override { return true; }
    // "shareData" answers the path of the new file, or false. It never replaces a file.
    base::Value call(std::string_view function, const std::vector<base::Value>& arguments) override;
    std::string encodePng(const base::Image& image) override { return mEncoder ? mEncoder(image) : std::string(); }
    void setPngEncoder(std::function<std::string(const base::Image&)> encoder) { mEncoder = std::move(encoder); }

private:
    base::Value save(const std::string& bytes, const std::string& fileName) const;

    const QString mFolder;
    std::function<std::string(const base::Image&)> mEncoder;
};

}  // namespace qt
