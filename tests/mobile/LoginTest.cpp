/*
 * Logs a phone client in from the start and expects the application to hold a session whose
 * trading channel is initialized.
 */
#include <gtest/gtest.h>

#include "mobile/ClientOnPhone.h"
#include "mobile/shell/TradingApplication.h"
#include "net/session/ITradingSession.h"

namespace {

using namespace mobile;

TEST(Login, LeadsFromTheAgreementToASession) {
    ClientOnPhone phone;
    phone.startWithSession();
    const auto& session = TradingApplication::instance().session();
    ASSERT_TRUE(session);
    EXPECT_EQ(session->tradingChannelStatus(), net::TransportStatus::Initialized);
}

}  // namespace
