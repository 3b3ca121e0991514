/*
 * Turns a letter into a mailto link. SendEmail calls the static method of a plugin class by name,
 * and the SharingManager registered here under that name answers by opening the link.
 */
#include "EmailManager.h"
#include <engine/device/Device.h>
#include <engine/device/Plugins.h>
#include <engine/files/Uri.h>

using namespace Engine;

namespace Radaz::Email
{

namespace
{

constexpr const char* ClassName = "com.radaz.email.SharingManager";

// A mailto link carries no attachment, so the letter names the file instead.
struct SharingManager : Plugin
{
	SharingManager()
	{
		Method("SendEmail", [](const PluginArguments& arguments)
		{
			// The cast needs the exact type and throws otherwise, so texts must arrive as
			// std::string.
			const auto text = [&](size_t i) { return std::any_cast<std::string>(arguments.at(i)); };
			std::string body = text(2);
			if (std::any_cast<bool>(arguments.at(3))) body += "\n\n" + text(4);
			// The parts are escaped one by one, since the signs between them separate the link's
			// fields.
			Links::Open("mailto:" + EscapeUri(text(0)) + "?subject=" + EscapeUri(text(1)) + "&body=" + EscapeUri(body));
		});
	}
};
const PluginClass<SharingManager> s_Class(ClassName);

}

void EmailManager::SendEmail(const std::string& receivers, const std::string& subject, const std::string& body, bool hasAttachment,
	const std::string& attachmentPath, const std::string& attachmentName, const std::string& attachmentMimeType, bool isHtml)
{
	Plugins::CallStaticAny(ClassName, "SendEmail", {receivers, subject, body, hasAttachment, attachmentPath, attachmentName, attachmentMimeType, isHtml});
}

}
