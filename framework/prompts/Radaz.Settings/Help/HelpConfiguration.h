#pragma once
#include <Radaz.Localization/Configurations/LocalizedUrl.h>
#include <Radaz.Configurations/FilterableConfiguration.h>

namespace Radaz::Settings::Help
{

namespace JSON
{

// Both are keys of the string tables.
struct QuestionAnswerPair
{
	std::string Question, Answer;
	std::vector<std::string> Platforms; // that it is shown on; none: nowhere

	explicit QuestionAnswerPair(const JsonTable& table);
};

}

// How the app is played, in questions and answers, and where more of them are found:
//
//     {"HowToPlay": [{"Question": "HELP_Q_01", "Answer": "HELP_A_01", "Platforms": ["ANDROID"]}], "HelpAndFaqUrl": {"DEFAULT": "https://..."}}
class HelpConfiguration : public Radaz::Configurations::FilterableConfiguration
{
public:
	using Questions = std::vector<std::pair<std::string, std::string>>; // and answers, each question once

	std::string Key() const override { return "Help"; }
	const Questions& HowToPlay() const { return m_HowToPlay; }
	std::string HelpAndFaqUrl() const { return _helpAndFaqUrl.Url(); }
	static bool ShouldShowQuestionAnswerPair(const JSON::QuestionAnswerPair& pair);

protected:
	void LoadFromJsonFile(const JsonFile& document) override;

private:
	Localization::Configurations::LocalizedUrl _helpAndFaqUrl;
	Questions m_HowToPlay;
};

}
