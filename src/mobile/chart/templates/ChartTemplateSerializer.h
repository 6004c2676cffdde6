// The store of chart templates: one file for each in the folder "chartTemplates". A failed save leaves the old
// file.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "base/FileStore.h"
#include "mobile/chart/templates/ChartTemplate.h"

namespace mobile {

class ChartTemplateSerializer {
public:
    static constexpr std::size_t MAX_NAME_LENGTH = 64;
    static constexpr std::string_view FORBIDDEN_IN_NAMES = "\\/:,.~!@#$%*&^<>";

    enum class SaveResult { saved, invalidName, tooLarge, writeFailed };

    explicit ChartTemplateSerializer(base::FileStore& files) : mFiles(files) {}

    // A file is given by its name inside the folder.
    static std::string getTemplateFileByName(std::string_view name);
    static std::string getTemplateNameByFile(std::string_view file);

    std::vector<std::string> getTemplateFiles() const;                          // whatever their extension
    [[nodiscard]] SaveResult saveTemplate(const ChartTemplate& chartTemplate);  // replaces one of the same name
    std::optional<ChartTemplate> loadTemplate(std::string_view file) const;  // none if it is missing or unreadable
    void deleteTemplates(const std::vector<std::string>& files);

private:
    base::FileStore& mFiles;
};

}  // namespace mobile
