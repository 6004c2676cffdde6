#include "mobile/shell/TypedText.h"

#include <algorithm>
#include <memory>
#include <vector>

#include "base/Context.h"
#include "base/Lifetime.h"
#include "base/LocalizedText.h"
#include "mobile/shell/MobileAlertFactory.h"
#include "stage/Stage.h"
#include "stage/text/TextInput.h"

namespace mobile {
namespace {

struct TypedFields {
    std::vector<std::weak_ptr<stage::TextInput>> all;
};

bool isTypedInto(const stage::Component& page) {
    auto& fields = base::Context::current().get<TypedFields>().all;
    std::erase_if(fields, [](const auto& field) { return field.expired() || !field.lock()->stage(); });
    return std::ranges::any_of(fields, [&page](const auto& each) {
        const auto field = each.lock();
        return field->isIn(page) && !field->text().empty();
    });
}

}  // namespace

TypedText::TypedText(stage::Stage& stage) : mFocus(stage.subscribe(stage::focusIn, this, &TypedText::follow)) {}

// A search is quickly typed again.
void TypedText::follow(stage::FocusEvent& event) {
    mChange.end();
    auto* input = dynamic_cast<stage::TextInput*>(event.target());
    if (!input || input->styleName() == "searchTextInput") return;
    mChange = input->subscribe(stage::change, [this, input](base::Event&) {
        const auto field = std::static_pointer_cast<stage::TextInput>(input->shared_from_this());
        base::Context::current().get<TypedFields>().all.push_back(field);
        mChange.end();
    });
}

void TypedText::leave(stage::Component& page, std::function<void()> discard) {
    if (!isTypedInto(page)) return discard();
    MobileAlertFactory().confirmation(base::localizedText("MsgConfirmDiscardText"),
                                      base::guarded(&page, [discard = std::move(discard)](auto pressed) {
                                          if (pressed == ui::AlertResult::YES) discard();
                                      }));
}

}  // namespace mobile
