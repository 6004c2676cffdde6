/*
 * Prepares a received message for display. The setters store raw values, then init decodes the
 * text, lets an HTML title replace the subject, extends the styles and builds the preview; a flag
 * keeps this from running again on text already decoded. From then on setText is ignored, so an
 * update cannot put the raw text back.
 */
#include "model/message/Message.h"

#include "base/Context.h"
#include "base/ports/Device.h"
#include "model/message/MessageDecoder.h"
#include "model/message/MessageMarkup.h"

namespace model {

namespace {

constexpr RowField messageFields[] = {
    field<&Message::messageId, &Message::setMessageId>("messageId"),
    field<&Message::time, &Message::setTime>("time"),
    field<&Message::from, &Message::setFrom>("from"),
    field<&Message::subject, &Message::setSubject>("subject"),
    field<&Message::text, &Message::setText>("text"),
    field<&Message::type, &Message::setType>("type"),
    field<&Message::popupKind, &Message::setPopupKind>("popupKind"),
    field<&Message::isHTMLFormat>("isHTMLFormat"),
    field<&Message::preview>("preview"),
    field<&Message::isShortPreview>("isShortPreview"),
};

// Falls back to 160 without a device or a positive density; font sizes are later divided by the
// result, so it must not be 0.
double dotsPerInchOfScreen() {
    const auto* device = base::Context::current().find<base::Device>();
    return device && device->dotsPerInch() > 0 ? device->dotsPerInch() : 160;
}

}  // namespace

const RowFields& Message::fields() const {
    static const RowFields fields(messageFields);
    return fields;
}

void Message::setText(std::string_view text) {
    if (!mPrepared) mText = text;
}

void Message::init() {
    if (mPrepared) return;
    mPrepared = true;
    MessageContent content{std::move(mText), std::move(mSubject)};
    if (decodeText(content)) content.text = replaceSpecialCharacters(content.text);
    mText = std::move(content.text);
    mSubject = std::move(content.subject);
    mHTMLFormat = content.isHtml;
    if (mHTMLFormat) {
        if (auto title = getHtmlTitle(mText); !title.empty()) mSubject = std::move(title);
        mText = extendStyles(mText, dotsPerInchOfScreen());
    }
    // Carriage returns go before the preview is built, so a first line ending in CR LF leaves none
    // behind in it.
    std::erase(mText, '\r');
    buildPreview();
}

void Message::buildPreview() {
    if (!mSubject.empty()) {
        mPreview = mSubject;
    } else if (mHTMLFormat) {
        auto preview = buildHTMLPreview(mText);
        mPreview = std::move(preview.text);
        mShortPreview = preview.isShort;
    } else {
        // With a line break at position 5 the preview is the five bytes before it; without one,
        // npos takes the whole text.
        const std::size_t lineEnd = mText.find('\n');
        mPreview = mText.substr(0, lineEnd);
        mShortPreview = lineEnd != mText.npos;
    }
}

}  // namespace model
