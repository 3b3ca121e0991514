/*
 * Passes lines on at once or through the main thread, so WatchLog belongs on the main thread.
 */
#include "LogWatch.h"
#include <engine/core/App.h>
#include <thread>

namespace Engine
{

void WatchLog(const Object& owner, std::function<void(LogType, std::string_view text)> onLine)
{
	const Callback<LogType, std::string_view> tell(&owner, std::move(onLine));
	Log::AddListener([tell, here = std::this_thread::get_id()](LogType type, std::string_view, std::string_view text)
	{
		// Copied, because the view may not outlast this call.
		if (std::this_thread::get_id() == here) tell(type, text);
		else App::RunOnMainThread([tell, type, line = std::string(text)] { tell(type, line); });
	});
}

}
