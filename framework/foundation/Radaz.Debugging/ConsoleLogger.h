#pragma once
#include "BuildInfo.h"
#include "Devorla.h"
#include <set>

namespace Radaz::Debugging
{

// Takes the place of the engine's logger to leave out tags. It knows every tag it has seen, in any letter case; what it
// lets through goes on to the logger that was there before.
//
//     const auto logger = std::make_shared<ConsoleLogger>();
//     logger->SetTagEnabled("FlowManager", false);
//     ConsoleLogger::SetEngineLogger(logger);
class ConsoleLogger : public LogReceiver, public ITagLogger
{
public:
	struct IgnoreCase
	{
		using is_transparent = void;
		bool operator()(std::string_view a, std::string_view b) const;
	};
	using TagSet = std::set<std::string, IgnoreCase>;

	Event<ConsoleLogger&, const std::string&> TagAdded, TagEnabled, TagDisabled, TagRemoved;

	explicit ConsoleLogger(TagSet tags = {}, TagSet disabledTags = {}) : m_Tags(std::move(tags)), m_DisabledTags(std::move(disabledTags)) {}

	const TagSet& Tags() const { return m_Tags; }
	bool IsTagEnabled(std::string_view tag) const override { return !m_DisabledTags.contains(tag); }
	void SetTagEnabled(const std::string& tag, bool isEnabled) override;
	void RemoveTag(std::string tag); // its own: it may be one of Tags()

	// The engine's switch and filter, which hold for all lines, whoever writes them.
	static bool LogEnabled() { return Engine::Log::IsEnabled(); }
	static void SetLogEnabled(bool isEnabled) { Engine::Log::SetEnabled(isEnabled); }
	static LogType FilterLogType() { return Engine::Log::FilterLogType(); }
	static void SetFilterLogType(LogType leastSerious) { Engine::Log::SetFilterLogType(leastSerious); }
	static bool IsLogTypeAllowed(LogType type) { return BuildInfo::IsDevelopmentBuild() && Engine::Log::IsAllowed(type); } // for those who ask before they put a line together

	void Write(LogType type, std::string_view tag, std::string_view text, const Object* about) override;

	static void SetEngineLogger(std::shared_ptr<ConsoleLogger> logger);
	static void ResetEngineLogger();

private:
	void AddTag(std::string_view tag);

	TagSet m_Tags;
	TagSet m_DisabledTags;
};

}
