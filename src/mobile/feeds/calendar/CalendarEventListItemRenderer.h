// A row with the whole title of a calendar event, because long titles often differ only in their last word.
#pragma once

#include "ui/lists/CheckedListItemRenderer.h"

namespace mobile {

class CalendarEventListItemRenderer final : public ui::CheckedListItemRenderer {
protected:
    void createChildren() override {
        CheckedListItemRenderer::createChildren();
        labelDisplay()->setMaxDisplayedLines(0);
    }
};

}  // namespace mobile
