// The texts of an account's figures and of their captions. A caption needs no account.
#pragma once

#include <map>

#include "mobile/tables/DefaultListLabelFormatter.h"

namespace mobile {

class AccountListLabelFormatter final : public DefaultListLabelFormatter {
public:
    AccountListLabelFormatter();

    std::string format(const base::ItemRef& account, const ui::ListItemDetail& detail) override;

private:
    std::map<int, std::string> mCaptions;  // in the language at construction
};

}  // namespace mobile
