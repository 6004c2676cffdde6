#include "mobile/chart/templates/ChartTemplateSerializer.h"

#include <algorithm>

#include "base/Utf8.h"
#include "mobile/chart/templates/ChartTemplateXMLSerializer.h"

namespace mobile {
namespace {

constexpr std::string_view templatesFolder = "chartTemplates", templateExtension = ".veskchart";

bool isHiddenTemplateFile(std::string_view file) { return file.starts_with("__") || file == "#SharedObjects"; }

bool isValidTemplateName(std::string_view name) {
    const auto isForbidden = [](char each) {
        return static_cast<unsigned char>(each) < ' ' ||
               ChartTemplateSerializer::FORBIDDEN_IN_NAMES.find(each) != std::string_view::npos;
    };
    return !name.empty() && base::characterCount(name) <= ChartTemplateSerializer::MAX_NAME_LENGTH &&
           !isHiddenTemplateFile(name) && std::ranges::none_of(name, isForbidden);
}

bool isInsideTemplatesFolder(std::string_view file) { return file.find_first_of("/\\") == std::string_view::npos; }

std::string templatePath(std::string_view file) { return std::string(templatesFolder) + "/" + std::string(file); }

}  // namespace

std::string ChartTemplateSerializer::getTemplateFileByName(std::string_view name) {
    return std::string(name) + std::string(templateExtension);
}

std::string ChartTemplateSerializer::getTemplateNameByFile(std::string_view file) {
    if (file.ends_with(templateExtension)) file.remove_suffix(templateExtension.size());
    return std::string(file);
}

std::vector<std::string> ChartTemplateSerializer::getTemplateFiles() const {
    auto files = mFiles.list(base::Folder::storage, templatesFolder);
    std::erase_if(files, isHiddenTemplateFile);
    return files;
}

ChartTemplateSerializer::SaveResult ChartTemplateSerializer::saveTemplate(const ChartTemplate& chartTemplate) {
    if (!isValidTemplateName(chartTemplate.name)) return SaveResult::invalidName;
    const auto content = ChartTemplateXMLSerializer::writeTemplate(chartTemplate);
    if (!content) return SaveResult::tooLarge;
    const auto path = templatePath(getTemplateFileByName(chartTemplate.name));
    return mFiles.write(base::Folder::storage, path, *content) ? SaveResult::saved : SaveResult::writeFailed;
}

std::optional<ChartTemplate> ChartTemplateSerializer::loadTemplate(std::string_view file) const {
    if (!isInsideTemplatesFolder(file)) return std::nullopt;
    const auto content = mFiles.read(base::Folder::storage, templatePath(file));
    return content ? ChartTemplateXMLSerializer::readTemplate(*content) : std::nullopt;
}

void ChartTemplateSerializer::deleteTemplates(const std::vector<std::string>& files) {
    for (const auto& file : files)
        if (isInsideTemplatesFolder(file)) mFiles.remove(base::Folder::storage, templatePath(file));
}

}  // namespace mobile
