// Prepares mails to the support desk and opens them in the device's mail application. Nothing is sent from here.
// Without such an application they show the address instead.
#pragma once

namespace mobile {

void writeFeedbackMail();
bool writeCrashMail();  // with the diagnostic log; false if there is no mail application

}  // namespace mobile
