// A message from the server to the trader. When it joins its table its text is decoded and prepared for display,
// once; later updates leave text and preview as they are.
#pragma once

#include "model/rows/Row.h"

namespace model {

class Message final : public Row {
public:
    using Row::Row;

    const RowFields& fields() const override;
    void init() override;

    const std::string& messageId() const { return mMessageId; }
    void setMessageId(std::string_view id) { mMessageId = id; }
    std::optional<base::CivilTime> time() const { return mTime; }
    void setTime(std::optional<base::CivilTime> time) { mTime = time; }
    const std::string& from() const { return mFrom; }
    void setFrom(std::string_view sender) { mFrom = sender; }
    const std::string& subject() const { return mSubject; }
    void setSubject(std::string_view subject) { mSubject = subject; }
    const std::string& text() const { return mText; }
    void setText(std::string_view text);  // nothing changes after the preparation
    std::int32_t type() const { return mType; }
    void setType(std::int32_t type) { mType = type; }
    std::int32_t popupKind() const { return mPopupKind; }
    void setPopupKind(std::int32_t kind) { mPopupKind = kind; }

    bool isHTMLFormat() const { return mHTMLFormat; }
    const std::string& preview() const { return mPreview; }  // one line: the subject, or how the text begins
    bool isShortPreview() const { return mShortPreview; }    // the text is longer than the preview

private:
    void buildPreview();

    std::string mMessageId;
    std::optional<base::CivilTime> mTime;
    std::string mFrom;
    std::string mSubject;
    std::string mText;
    std::string mPreview;
    std::int32_t mType = 0;
    std::int32_t mPopupKind = 1;
    bool mHTMLFormat = false;
    bool mShortPreview = false;
    bool mPrepared = false;
};

}  // namespace model
