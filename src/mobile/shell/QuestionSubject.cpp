#include "mobile/shell/QuestionSubject.h"

#include <utility>

#include "model/rows/IRowsCollectionListener.h"
#include "model/tables/Table.h"
#include "stage/Component.h"
#include "stage/Events.h"

namespace mobile {

namespace {

class SubjectWatch final : public base::Subscription::Link,
                           public std::enable_shared_from_this<SubjectWatch>,
                           private model::IRowsCollectionListener {
public:
    explicit SubjectWatch(std::function<void()> react) : mReact(std::move(react)) {}

    // A page that is only moved within the screen is back in the next frame.
    void follow(stage::Component& page) {
        mPageLeft = page.subscribe(stage::removedFromStage, [this, &page](base::Event&) {
            page.callLater([watch = weak_from_this(), &page] {
                if (const auto self = watch.lock(); self && !page.stage()) self->notify();
            });
        });
    }
    void follow(model::RowRef row) {
        mRow = std::move(row);
        mRowChanges = mRow->table().rows().subscribe(*this);
    }

    void end() noexcept override {
        mReact = nullptr;
        mPageLeft.end();
        mRowChanges.end();
    }

private:
    void onRowAdded(const model::RowRef&) override {}
    void onRowUpdate(const model::RowRef&) override {}
    void onRowRemoved(const model::RowRef& row) override {
        if (row == mRow) notify();
    }
    void notify() {
        if (const auto react = std::exchange(mReact, nullptr)) react();
    }

    std::function<void()> mReact;
    model::RowRef mRow;
    base::Subscription mPageLeft, mRowChanges;
};

}  // namespace

base::Subscription QuestionSubject::whenGone(std::function<void()> react) const {
    const auto watch = std::make_shared<SubjectWatch>(std::move(react));
    if (page) watch->follow(*page);
    if (row) watch->follow(row);
    return base::Subscription(watch);
}

}  // namespace mobile
