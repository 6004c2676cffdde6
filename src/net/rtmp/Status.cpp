/*
 * Converts a status to its wire record and back, by member name.
 */
#include "net/rtmp/Status.h"

#include "base/Record.h"

namespace net::rtmp {

Status Status::of(const base::Value& record) {
    const auto item = record.object<base::Item>();
    // A value that is no item becomes the description; code and level stay empty.
    if (!item) return {"", "", record.toText()};
    return {item->get("code").toText(), item->get("level").toText(), item->get("description").toText()};
}

base::Value Status::toValue() const {
    return std::make_shared<base::Record>(
        base::Record{{"level", level}, {"code", code}, {"description", description}});
}

}  // namespace net::rtmp
