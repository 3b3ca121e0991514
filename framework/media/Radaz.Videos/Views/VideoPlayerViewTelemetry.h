#pragma once
#include <string>

namespace Radaz::Videos::Views
{

// Reports the two films of the launch, "RadazSplashScreen" and "Intro", however they are shown. All others pass unseen.
class VideoPlayerViewTelemetry
{
public:
	static void OnPlaybackStarted(const std::string& name);
	static void OnPlaybackCompleted(const std::string& name);
	static void OnPlaybackSkipped(const std::string& name);
};

}
