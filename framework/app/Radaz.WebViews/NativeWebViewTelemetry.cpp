/*
 * Logs a menu event when the opened address is exactly that of the privacy policy; until that
 * address is set, nothing is logged.
 */
#include "NativeWebViewTelemetry.h"
#include <Radaz.Analytics/RadazTelemetry.h>
#include <engine/core/PerRun.h>

namespace Radaz::WebViews
{

std::string& NativeWebViewTelemetry::PrivacyPolicyUrl()
{
	static PerRun<std::string> s_Url;
	return *s_Url;
}

void NativeWebViewTelemetry::LogOpenURLTelemetry(const std::string& url)
{
	if (!PrivacyPolicyUrl().empty() && url == PrivacyPolicyUrl()) Analytics::RadazTelemetry::LogEvent("MainMenu_PrivacyPolicy");
}

}
