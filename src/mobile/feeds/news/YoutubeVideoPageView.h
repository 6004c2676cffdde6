// Plays a video: a file directly, any other address through the video site's embedded player.
#pragma once

#include "mobile/web/WebPageView.h"

namespace mobile {

class YoutubeVideoPageView final : public WebPageView {
protected:
    void displayURL() override;
};

}  // namespace mobile
