#include "FailReason.h"
#include <Radaz.Localization/Services/ILocalizationService.h>

namespace Radaz::Downloads::Utilities
{

std::string ErrorMessages::GetErrorMessageKey(FailReason reason)
{
	switch (reason)
	{
		case FailReason::Cancelled: return "ERROR_DOWNLOAD_CANCELLED";
		case FailReason::CannotConnectToInternet: return "ERROR_NO_INTERNET";
		case FailReason::DiskFull: return "ERROR_DISK_FULL";
		case FailReason::InvalidResponse: return "ERROR_RETRIEVE_CONTENT";
		case FailReason::TimeOut: return "ERROR_DOWNLOAD_TIMEOUT";
		default: return "ERROR_UNEXPECTED";
	}
}

std::string ErrorMessages::GetDownloadFailureErrorMessage(FailReason reason)
{
	const std::string key = GetErrorMessageKey(reason);
	return Localization::Services::ILocalizationService::TextOf(key, key);
}

}
