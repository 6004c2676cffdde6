/*
 * Defines the mail table and fills its rows from XML elements. createRow makes an empty Message
 * and fillRow copies the attributes into it, the text still as received; decoding is left to
 * Message::init.
 */
#include "model/message/MessagesTable.h"

#include "base/Convertor.h"
#include "base/NumberText.h"
#include "base/XmlNode.h"
#include "model/message/Message.h"

namespace model {

MessagesTable::MessagesTable(TableGroup& group, FXDataModel& model) : Table(TYPE, group, "MAIL", model) {
    setKeyField("messageId");
    addColumnDesc({"time", RowDataType::DATETIME});
    addColumnDesc({"from", RowDataType::STRING});
    addColumnDesc({"text", RowDataType::STRING});
}

RowRef MessagesTable::createRow() { return std::make_shared<Message>(*this); }

bool MessagesTable::fillRow(const base::XmlNode& element, const RowRef& row) {
    // The cast holds because createRow makes nothing but Message rows.
    auto& message = static_cast<Message&>(*row);
    message.setMessageId(element.attribute("Id"));
    message.setTime(base::Convertor::parseDateTime(element.attribute("Time")));
    message.setFrom(element.attribute("From"));
    message.setSubject(element.attribute("Subj"));
    // Has no effect on a row already prepared, so an update leaves its decoded text alone.
    message.setText(element.attribute("Mail"));
    message.setType(base::lenientInt(element.attribute("Type")));
    message.setPopupKind(base::lenientInt(element.attribute("Stat")));
    return true;
}

}  // namespace model
