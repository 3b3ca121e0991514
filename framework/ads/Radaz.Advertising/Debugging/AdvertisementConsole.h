#pragma once
#include <string_view>

namespace Radaz::Advertising::Debugging
{

// Where ads tell what they do, and why none comes. Nobody hears it unless a developer wants to: `ads log` in a script.
class AdvertisementConsole
{
public:
	enum class eLevel { SUCCESS, INFO, WARNING, ERROR };

	static bool IsEnabled();
	static void SetIsEnabled(bool isEnabled);
	static void LogMessage(eLevel level, std::string_view text); // to the app's log; never as an error there
};

}
