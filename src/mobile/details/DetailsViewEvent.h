// The trader picked another row inside a details page; the page's controller has the new row.
#pragma once

#include "base/Event.h"

namespace mobile {

struct DetailsViewEvent : base::Event {
    static constexpr base::EventType<DetailsViewEvent> SELECTION_CHANGE{"detailsRowSelectionChange"};

    explicit DetailsViewEvent(bool bubbles = false) : Event(SELECTION_CHANGE, bubbles) {}
};

}  // namespace mobile
