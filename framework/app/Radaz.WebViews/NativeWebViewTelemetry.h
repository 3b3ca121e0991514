#pragma once
#include <string>

namespace Radaz::WebViews
{

// Reports when the privacy policy is opened, of all pages.
class NativeWebViewTelemetry
{
public:
	static std::string& PrivacyPolicyUrl(); // whoever knows it sets it
	static void LogOpenURLTelemetry(const std::string& url);
};

}
