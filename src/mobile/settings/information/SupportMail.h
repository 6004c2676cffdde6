// Prepares mails to the support desk and opens them in the device's mail application. Nothing is sent from here.
#pragma once

namespace mobile {

void writeFeedbackMail();
void writeCrashMail();  // with the diagnostic log

}  // namespace mobile
