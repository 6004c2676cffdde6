// Carries out launch URLs. The application asks it before it shows a login page of its own.
#pragma once

#include <string_view>

namespace mobile {

class IInvokeProcessor {
public:
    virtual ~IInvokeProcessor() = default;

    virtual void invoke(std::string_view url) = 0;  // at any time; what cannot be done yet is held
    virtual void initialize() = 0;                  // the application has started

    virtual bool handlesStartup() const = 0;  // `startup` will show the first page
    virtual void startup() = 0;
    virtual bool handlesLogout() const = 0;  // `completeLogout` will show the login page
    virtual void completeLogout() = 0;
};

}  // namespace mobile
