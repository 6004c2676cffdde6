/*
 * Watches the focus on the stage and, at the first change of a focused text input, records that
 * input with the text it had on getting the focus. The records are kept in the current context and
 * not in the object, so that the static `leave` can reach them. `leave` asks the trader only if a
 * recorded input within the page holds text that differs from its record.
 */
#include "mobile/shell/TypedText.h"

#include <algorithm>
#include <memory>
#include <string>
#include <vector>

#include "base/Context.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/Stage.h"
#include "stage/text/TextInput.h"

namespace mobile {
namespace {

struct TypedField {
    std::weak_ptr<stage::TextInput> input;
    std::string textBefore;
};

struct TypedFields {
    std::vector<TypedField> all;
};

bool isTypedInto(const stage::Component& page) {
    auto& fields = base::Context::current().get<TypedFields>().all;
    // Inputs that are gone or off the stage are dropped first, so `lock()` below yields an input
    // for each record left.
    std::erase_if(fields, [](const auto& field) { return field.input.expired() || !field.input.lock()->stage(); });
    return std::ranges::any_of(fields, [&page](const auto& field) {
        const auto input = field.input.lock();
        // An input may have several records, one for each focus with a change. If "5" was typed
        // into an empty field and later edited and restored, the record with the empty text still
        // counts.
        return input->isIn(page) && !input->text().empty() && input->text() != field.textBefore;
    });
}

}  // namespace

TypedText::TypedText(stage::Stage& stage) : mFocus(stage.subscribe(stage::focusIn, this, &TypedText::follow)) {}

// A search is quickly typed again.
void TypedText::follow(stage::FocusEvent& event) {
    mChange.end();
    auto* input = dynamic_cast<stage::TextInput*>(event.target());
    if (!input || input->styleName() == "searchTextInput") return;
    // The text is copied at the focus, because the event comes when the input already holds the
    // new one.
    mChange = input->subscribe(stage::change, [this, input, textBefore = input->text()](base::Event&) {
        const auto field = std::static_pointer_cast<stage::TextInput>(input->shared_from_this());
        base::Context::current().get<TypedFields>().all.emplace_back(field, textBefore);
        mChange.end();
    });
}

void TypedText::leave(stage::Component& page, std::function<void()> discard) {
    if (!isTypedInto(page)) return discard();
    // With an answer other than YES, `discard` is not called and the page stays.
    MobileAlertFactory::ask(base::localizedText("MsgConfirmDiscardText"), {.page = &page},
                            base::guarded(&page, [discard = std::move(discard)](auto pressed) {
                                if (pressed == ui::AlertResult::YES) discard();
                            }));
}

}  // namespace mobile
