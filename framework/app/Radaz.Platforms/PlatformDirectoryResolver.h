/*
 * Turns the name of a platform into the name of its folder, so that an editor and a player of the
 * same system share one.
 */
#pragma once
#include <engine/device/Device.h>

namespace Radaz::Platforms
{

// The folder that holds what was made for one platform: "Bundles/Android/films".
class PlatformDirectoryResolver
{
public:
	static std::string GetPlatformName(std::string_view platform = Device::Platform)
	{
		constexpr std::pair<std::string_view, std::string_view> Directories[] = {{"IPhonePlayer", "iOS"}, {"OSXEditor", "OSX"}, {"OSXPlayer", "OSX"},
			{"WindowsEditor", "Windows"}, {"WindowsPlayer", "Windows"}};
		for (const auto& [name, directory] : Directories) if (name == platform) return std::string(directory);
		// A name outside the table is its own folder: "Android" stays "Android".
		return std::string(platform);
	}
};

}
