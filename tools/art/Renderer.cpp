#include "Renderer.h"
#include <atomic>
#include <cstring>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <fcntl.h>
#include <fmt/format.h>
#include <fstream>
#include <memory>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

extern char** environ;

SvgRenderer::SvgRenderer(const std::filesystem::path& fonts, const std::filesystem::path& workFolder) : m_Folder(workFolder)
{
	for (const auto& left : std::filesystem::directory_iterator(m_Folder)) // by a build that was killed
		if (const auto kind = left.path().extension(); kind == ".svg" || kind == ".png" || kind == ".txt") std::filesystem::remove(left);
	const auto settings = m_Folder / "fonts.conf";
	std::ofstream(settings) << fmt::format("<fontconfig><dir><![CDATA[{}]]></dir><cachedir><![CDATA[{}]]></cachedir></fontconfig>",
		fonts.string(), (m_Folder / "fonts").string());
	m_FontSettings = "FONTCONFIG_FILE=" + settings.string();
}

Pixels SvgRenderer::Render(const std::string& svg, const std::string& nameForErrors) const
{
	static std::atomic<int> s_Count = 0;
	const std::filesystem::path base = m_Folder / fmt::format("{}-{}", getpid(), ++s_Count);
	const std::string drawn = base.string() + ".svg", picture = base.string() + ".png", messages = base.string() + ".txt";
	const std::shared_ptr<void> cleaner(nullptr, [&](void*) { for (const auto& file : {drawn, picture, messages}) std::filesystem::remove(file); });
	std::ofstream(drawn, std::ios::binary) << svg;

	std::vector<char*> environment{const_cast<char*>(m_FontSettings.c_str())};
	for (char** each = environ; *each; ++each) if (std::strncmp(*each, "FONTCONFIG_", 11) != 0) environment.push_back(*each);
	environment.push_back(nullptr);
	const char* words[] = {"rsvg-convert", "--unlimited", "-o", picture.c_str(), drawn.c_str(), nullptr};

	posix_spawn_file_actions_t actions;
	posix_spawn_file_actions_init(&actions);
	posix_spawn_file_actions_addopen(&actions, STDERR_FILENO, messages.c_str(), O_WRONLY | O_CREAT | O_TRUNC, 0644);
	pid_t process = 0;
	const int failure = posix_spawnp(&process, words[0], &actions, nullptr, const_cast<char**>(words), environment.data());
	posix_spawn_file_actions_destroy(&actions);
	if (failure) throw std::runtime_error(fmt::format("can't start rsvg-convert: {}", std::strerror(failure)));
	int status = 0;
	waitpid(process, &status, 0);
	if (status != 0) throw std::runtime_error(fmt::format("{}: {}", nameForErrors, ReadFile(messages)));

	Engine::Picture read = Engine::Picture::Read(picture);
	read.Multiply();
	Pixels pixels(read.width, read.height);
	std::memcpy(pixels.data.data(), read.pixels.data(), read.pixels.size());
	return pixels;
}
