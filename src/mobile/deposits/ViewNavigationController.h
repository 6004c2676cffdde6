// Shows the pages of a wizard one after another on a navigator, as their WizardEvents ask.
//
// It dispatches "complete" once, however the wizard ends; also when somebody else removes its pages.
#pragma once

#include <memory>
#include <vector>

#include "base/EventDispatcher.h"
#include "base/Subscriptions.h"
#include "mobile/screens/WizardEvent.h"
#include "mobile/shell/ApplicationAccess.h"

namespace stage {
class ViewNavigator;
}

namespace mobile {

class WizardDialogController;

class ViewNavigationController : public base::EventDispatcher,
                                 public std::enable_shared_from_this<ViewNavigationController>,
                                 protected ApplicationAccess {
public:
    // The navigator must outlive the wizard. Its present pages stay under the wizard's.
    explicit ViewNavigationController(stage::ViewNavigator& navigator) : mNavigator(navigator) {}

    virtual void start();
    void cancel();    // removes the pages, then finalizes
    void finalize();  // for an owner that removes the pages itself; only the first call counts

protected:
    using Page = std::shared_ptr<WizardDialogController>;

    virtual Page createNextView(std::size_t index) = 0;  // null past the last page
    virtual std::size_t resetPage() const { return 0; }  // where RESET leads
    virtual void next();
    virtual void onFinalize() {}

    std::size_t viewIndex() const { return mPages.size() - 1; }

private:
    void listen(base::EventType<WizardEvent> type, std::function<void()> react);
    void back();
    void returnTo(std::size_t index);
    void onLengthChanged();

    stage::ViewNavigator& mNavigator;
    std::size_t mStartLength = 0;
    std::vector<Page> mPages;  // the last one is current; empty once the wizard has ended
    base::Subscriptions mSubscriptions;
};

}  // namespace mobile
