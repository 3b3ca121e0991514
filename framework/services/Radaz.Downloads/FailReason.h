#pragma once
#include <string>

namespace Radaz::Downloads
{

enum class FailReason
{
	None,
	Cancelled,
	CannotConnectToInternet,
	DiskFull,
	InvalidResponse, // the server refuses it, or sends something else
	InvalidRequest,
	ManifestOfflineRequiresDownload, // what belongs to it isn't on the device
	TimeOut,
};

namespace Utilities
{

// What the player is told.
class ErrorMessages
{
public:
	static std::string GetErrorMessageKey(FailReason reason);
	static std::string GetDownloadFailureErrorMessage(FailReason reason); // in his language
};

}

}
