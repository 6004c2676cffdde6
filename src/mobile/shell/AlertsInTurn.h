// The messages of a session, one after the other: none covers an earlier one that the trader has yet to read.
// Questions are shown at once.
#pragma once

#include "ui/contracts/IAlertFactory.h"

namespace mobile {

class AlertsInTurn final : public ui::IAlertFactory {
public:
    void error(std::string text, CloseHandler closed = {}, std::string topic = {}) override;
    void information(std::string text, CloseHandler closed = {}, std::string topic = {}) override;
    void confirmation(std::string text, CloseHandler closed = {}) override;
};

}  // namespace mobile
