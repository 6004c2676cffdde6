// Makes the controllers of account rows, of the class that a screen has chosen.
#pragma once

#include <memory>

namespace mobile {

class AccountRowController;

class AccountRowControllerFactory {
public:
    using Make = std::shared_ptr<AccountRowController> (*)(bool showAccountId);

    AccountRowControllerFactory(bool showAccountId, Make make) : mShowAccountId(showAccountId), mMake(make) {}

    std::shared_ptr<AccountRowController> newInstance() const { return mMake(mShowAccountId); }

private:
    bool mShowAccountId;
    Make mMake;
};

template <class Controller>
std::shared_ptr<AccountRowController> makeAccountRowController(bool showAccountId) {
    return std::make_shared<Controller>(showAccountId);
}

}  // namespace mobile
