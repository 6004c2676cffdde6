// A request from a page of a wizard to the wizard's host. It bubbles, so the host subscribes on the navigator.
#pragma once

#include "base/Event.h"

namespace mobile {

struct WizardEvent : base::Event {
    static constexpr base::EventType<WizardEvent> CHANGE{"wizardChange"};  // the page's selection has changed
    static constexpr base::EventType<WizardEvent> BACK{"wizardBack"};
    static constexpr base::EventType<WizardEvent> NEXT{"wizardNext"};
    static constexpr base::EventType<WizardEvent> SUBMIT{"wizardSubmit"};  // finish and apply
    static constexpr base::EventType<WizardEvent> ADD{"wizardAdd"};        // a list asks for its add wizard
    static constexpr base::EventType<WizardEvent> CANCEL{"wizardCancel"};
    static constexpr base::EventType<WizardEvent> RESET{"wizardReset"};  // return to the first page

    explicit WizardEvent(base::EventType<WizardEvent> type) : Event(type, true) {}
};

}  // namespace mobile
