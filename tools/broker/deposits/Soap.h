// The server's side of the back office's SOAP service: its description, its commands and its answers.
#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "base/ports/HttpClient.h"

namespace broker::deposits {

struct Command {
    static std::optional<Command> read(std::string_view envelope);

    std::string operator[](std::string_view param) const;  // empty if it is missing

    std::string name;
    std::map<std::string, std::string, std::less<>> params;
};

using Values = std::vector<std::pair<std::string_view, std::string>>;
struct AnswerRecord {
    std::string_view name;
    Values values;
};

base::HttpResponse serviceDescription(const std::string& endPoint);
base::HttpResponse recordsAnswer(const std::vector<AnswerRecord>& records);
base::HttpResponse returnAnswer(const Values& values);  // of a function
base::HttpResponse faultAnswer(std::string_view text);

}  // namespace broker::deposits
