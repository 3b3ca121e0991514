/*
 * Holds the settings for the download address, the content folder and the button of the
 * developers' window. The address and the folder are put together at each call from the raw
 * fields, and an optional part counts only if its switch is on and its text isn't empty.
 */
#pragma once
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>
#include <engine/core/Class.h>

namespace Radaz::Downloads::Settings
{

// Sides are bits and corners their sums: TopRight is 1 + 2 = 3, BottomLeft 4 + 8 = 12.
enum class AssetDownloaderEditorAnchor { Center = 0, Top = 1, Right = 2, TopRight = 3, Bottom = 4, BottomRight = 6, Left = 8, TopLeft = 9, BottomLeft = 12 };

// Where content comes from and where it goes. Without a host nothing is ever downloaded.
class AssetDownloaderConfiguration : public Patterns::Singleton::ScriptableSingleton<AssetDownloaderConfiguration>
{
public:
	static constexpr std::string_view ResourcePath = "AssetDownloader/AssetDownloaderConfiguration";

	// The slash is added here: "host" and "sub" give "host/sub".
	std::string RemoteHost() const { return _useSubDirectory && !_subDirectory.empty() ? _remoteHost + "/" + _subDirectory : _remoteHost; }
	std::string ContentDirectory() const { return _customContentDirectory && !_contentDirectory.empty() ? _contentDirectory : "Content"; }
	const std::vector<std::string>& SignedCookiePairs() const { return _signedCookiePairs; } // let us in at the server
	bool ShowButton() const { return _showButton; }
	AssetDownloaderEditorAnchor ButtonAnchor() const { return _buttonAnchor; }

private:
	std::string _remoteHost, _subDirectory, _contentDirectory;
	bool _useSubDirectory = false, _customContentDirectory = false;
	std::vector<std::string> _signedCookiePairs;
	bool _showButton = true; // of the developers' window
	AssetDownloaderEditorAnchor _buttonAnchor = AssetDownloaderEditorAnchor::TopRight;

	FIELDS(_remoteHost, _useSubDirectory, _subDirectory, _customContentDirectory, _contentDirectory, _signedCookiePairs, _showButton, _buttonAnchor)
};

}
