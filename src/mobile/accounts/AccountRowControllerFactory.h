// Makes the controllers of account rows, of the class that a screen has chosen.
//
//     AccountRowControllerFactory::of<PhoneAccountRowController>()
#pragma once

#include <memory>

namespace mobile {

class AccountRowController;

class AccountRowControllerFactory {
public:
    template <class Controller>
    static AccountRowControllerFactory of(bool showAccountId = true) {
        return {showAccountId, [](bool show) -> std::shared_ptr<AccountRowController> {
                    return std::make_shared<Controller>(show);
                }};
    }

    std::shared_ptr<AccountRowController> newInstance() const { return mMake(mShowAccountId); }

private:
    using Make = std::shared_ptr<AccountRowController> (*)(bool showAccountId);
    AccountRowControllerFactory(bool showAccountId, Make make) : mShowAccountId(showAccountId), mMake(make) {}

    bool mShowAccountId;
    Make mMake;
};

}  // namespace mobile
