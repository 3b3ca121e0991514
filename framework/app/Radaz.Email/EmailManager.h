#pragma once
#include <string>

namespace Radaz::Email
{

class EmailManager
{
public:
	// Opens the player's own mail program with a letter that is ready to be sent; nobody learns whether it was.
	static void SendEmail(const std::string& receivers, const std::string& subject, const std::string& body, bool hasAttachment = false,
		const std::string& attachmentPath = {}, const std::string& attachmentName = {}, const std::string& attachmentMimeType = {}, bool isHtml = false);
};

}
