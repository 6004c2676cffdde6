// Records the calls it receives: "flurryLogEvent Login [Connection] [Demo]".
#pragma once

#include <map>

#include "base/ports/Tools.h"

namespace base {

class FakeTools final : public Tools {
public:
    bool isAvailable() const override { return available; }
    Value call(std::string_view function, const std::vector<Value>& arguments) override {
        std::string line(function);
        for (const auto& argument : arguments) {
            const auto list = argument.object<ValueList>();
            line += list ? " [" : " " + argument.toText();
            if (!list) continue;
            for (const auto& item : list->items) line += (line.back() == '[' ? "" : ",") + item.toText();
            line += "]";
        }
        calls.push_back(std::move(line));
        const auto answer = answers.find(function);
        return answer == answers.end() ? Value() : answer->second;
    }

    std::string encodePng(const Image&) override { return "PNG"; }

    bool available = true;
    std::vector<std::string> calls;
    std::map<std::string, Value, std::less<>> answers;
};

}  // namespace base
