#include "model/binding/RowChangeWatcher.h"

#include "model/tables/Table.h"

namespace model {

namespace {

class RowFieldChangeNotifier : public RowChangeWatcher {
public:
    RowFieldChangeNotifier(std::string_view field, Handler handler)
        : RowChangeWatcher(field), mHandler(std::move(handler)) {}

protected:
    void onTrackedFieldChanged() override { mHandler(); }

private:
    const Handler mHandler;
};

class RowUpdateNotifier final : public RowFieldChangeNotifier {
public:
    explicit RowUpdateNotifier(Handler handler) : RowFieldChangeNotifier({}, std::move(handler)) {}

protected:
    void validateTrackedField() override { onTrackedFieldChanged(); }
};

class RowFieldBinding final : public RowChangeWatcher {
public:
    RowFieldBinding(std::string_view field, Setter setter) : RowChangeWatcher(field), mSetter(std::move(setter)) {}
    void write() { onTrackedFieldChanged(); }

protected:
    void onTrackedFieldChanged() override { mSetter(row()->getString(field())); }

private:
    const Setter mSetter;
};

}  // namespace

std::shared_ptr<RowChangeWatcher> RowChangeWatcher::bindProperty(Setter setter, const RowRef& row,
                                                                 std::string_view field) {
    auto binding = std::make_shared<RowFieldBinding>(field, std::move(setter));
    binding->reset(row);
    binding->write();
    return binding;
}

std::shared_ptr<RowChangeWatcher> RowChangeWatcher::watch(const RowRef& row, std::string_view field,
                                                          Handler handler) {
    auto watcher = std::make_shared<RowFieldChangeNotifier>(field, std::move(handler));
    watcher->reset(row);
    return watcher;
}

std::shared_ptr<RowChangeWatcher> RowChangeWatcher::watchRow(const RowRef& row, Handler handler) {
    auto watcher = std::make_shared<RowUpdateNotifier>(std::move(handler));
    watcher->reset(row);
    return watcher;
}

void RowChangeWatcher::reset(const RowRef& row) {
    mRow = row;
    mLastValue = getValue();
    mChanges = mRow->table().rows().subscribe(*this);
}

void RowChangeWatcher::unwatch() {
    mChanges.end();
    mRow.reset();
}

base::Value RowChangeWatcher::getValue() const {
    return mRow && !mField.empty() ? mRow->getObject(mField) : base::Value();
}

void RowChangeWatcher::onRowUpdate(const RowRef& row) {
    if (row != mRow) return;
    const auto keepAlive = shared_from_this();  // the holder may drop it inside the call
    validateTrackedField();
}

void RowChangeWatcher::validateTrackedField() {
    auto value = getValue();
    if (value == mLastValue) return;
    onTrackedFieldChanged();
    mLastValue = std::move(value);
}

}  // namespace model
