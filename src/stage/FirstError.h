// Runs several steps even if one of them throws; the first exception is rethrown at the end.
#pragma once

#include <exception>
#include <utility>

namespace stage {

class FirstError {
public:
    template <class Step>
    void run(const Step& step) {
        try {
            step();
        } catch (...) {
            if (!mError) mError = std::current_exception();
        }
    }
    void rethrow() {
        if (auto error = std::exchange(mError, nullptr)) std::rethrow_exception(error);
    }

private:
    std::exception_ptr mError;
};

}  // namespace stage
