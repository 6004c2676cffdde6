// Applies the table messages of a vorn server to the data model. Each table reads its own attributes (`fillRow`).
#pragma once

#include <map>
#include <string_view>

#include "base/XmlNode.h"
#include "model/FXDataModel.h"
#include "net/session/remote/KnownKeys.h"

namespace net::vorn {

class TableMessages {
public:
    explicit TableMessages(model::FXDataModel& model) : mModel(model) {}

    // Inserts, updates or deletes one row, as the element's "Op" says. Ignores an element that is no table message.
    void apply(const base::XmlNode& element);
    // Inserts a row for each child of that name. `message` names the table message of such rows.
    void insertAll(const base::XmlNode& parent, std::string_view child, std::string_view message);

private:
    struct Kind;

    static const Kind* kindOf(std::string_view name);
    void insert(const Kind& kind, const base::XmlNode& element);
    bool update(const Kind& kind, const base::XmlNode& element);  // false if there is no such row
    void remove(const Kind& kind, const base::XmlNode& element);
    bool hasProfile(const base::XmlNode& element) const;  // the leverage profile, for the same instrument

    model::FXDataModel& mModel;
    std::map<model::TableType, KnownKeys> mKnownKeys;
};

}  // namespace net::vorn
