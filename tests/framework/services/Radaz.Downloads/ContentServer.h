#pragma once
#include <TestRun.h>
#include <engine/files/Json.h>
#include <engine/files/Hashes.h>
#include <engine/web/WebRequest.h>
#include <tests/engine/web/LocalServer.h>

// A content server whose files a test changes as it likes. It goes on where a file was cut off, as long as that is the same.
class ContentServer
{
public:
	std::map<std::string, std::string> files; // changed only while nobody asks
	std::vector<size_t> cuts;                 // the next answers end after so many bytes
	std::atomic<size_t> sent = 0;             // bytes of files
	std::atomic<bool> isSilent = false;       // nobody gets an answer meanwhile
	std::atomic<bool> hasNoContent = false;   // the answers say so

	ContentServer() : m_Server([this](const LocalServer::Question& question) { return Answer(question); }, LocalServer::Certificate, LocalServer::CertificateKey) {}

	std::string Host() const { return m_Server.Address().substr(8); }
	int QuestionCount() const { return m_Server.QuestionCount(); }

	std::string List() const
	{
		JsonTable list;
		for (const auto& [path, content] : files) list[path] = JsonTable{{"hash", ToHex(Md5(content))}, {"date", "today"}};
		return JsonValue(list).Write();
	}

	// What an app has to know to come here.
	std::string Configuration() const { return "<AssetDownloaderConfiguration _remoteHost=\"" + Host() + "\" _signedCookiePairs=\"key=1 name=me\"/>"; }

private:
	LocalServer::Answer Answer(const LocalServer::Question& question)
	{
		while (isSilent) std::this_thread::sleep_for(std::chrono::milliseconds(1));
		if (hasNoContent) return {204, ""};
		const auto file = files.find(question.path.substr(std::string("/1.0.0/dev/").size()));
		if (file == files.end()) return {404, "<?xml version=\"1.0\"?><Error>NoSuchKey</Error>"};
		if (question.headers.find("Cookie: key=1;name=me\r\n") == std::string::npos) return {403, "who are you?"};
		const std::string version = "\"" + ToHex(Md5(file->second)) + "\"";
		const size_t range = question.headers.find("Range: bytes=");
		const bool isRest = range != std::string::npos && question.headers.find("If-Range: " + version) != std::string::npos;
		const size_t from = isRest ? std::stoul(question.headers.substr(range + 13)) : 0;
		if (isRest && from >= file->second.size()) return {416, "there is no more"};
		LocalServer::Answer answer{isRest ? 206 : 200, file->second.substr(from), "ETag: " + version + "\r\n"};
		if (isRest) answer.headers += fmt::format("Content-Range: bytes {}-{}/{}\r\n", from, file->second.size() - 1, file->second.size());
		if (question.method == "HEAD") return answer;
		if (!cuts.empty())
		{
			answer.cutAfter = cuts.front();
			cuts.erase(cuts.begin());
		}
		sent += std::min(answer.body.size(), answer.cutAfter);
		return answer;
	}

	LocalServer m_Server;
};
