#pragma once
#include "eSessionSteps.h"
#include <Radaz.Types/Conversion.h>
#include <engine/files/Json.h>

namespace RadazTrovapark::Sessions
{

// One of the first days: its steps, how far the player is, and what else the day has to remember.
class Session
{
public:
	using StepList = std::vector<const eSessionSteps*>;

	virtual ~Session() = default;

	void Initialize(); // reads what was saved
	const StepList& Steps() const { return m_SessionSteps; }
	const eSessionSteps& CurrentStep() const { return *m_CurrentSessionStep; }
	bool IsDone() const { return m_CurrentSessionStep == m_SessionSteps.back(); }
	bool GoToNextStep(); // true when it is done
	virtual void OnSessionBegin() {}

	template <class T> T LoadValue(std::string_view key, T defaultValue) const
	{
		const JsonValue* found = m_SessionSaveDictionary.Find(key);
		return found ? Radaz::Types::ConvertTo<T>(*found).value_or(defaultValue) : defaultValue;
	}
	void SaveValue(std::string_view key, const JsonValue& value);

	// For developers.
	bool DebugSetSessionStep(const eSessionSteps& newStep); // false when it has no such step
	virtual void DebugClearDictionaryValues(const eSessionSteps& /*currentStep*/) {}

protected:
	Session(std::string saveKey, StepList steps);

private:
	void SaveStep(const eSessionSteps& step);

	const std::string m_SessionSaveKey;
	const StepList m_SessionSteps;
	const eSessionSteps* m_CurrentSessionStep;
	JsonTable m_SessionSaveDictionary;
};

class FTUXSession1 : public Session
{
public:
	static constexpr const char* SAVE_KEY_HAS_SEEN_S1S3_DIALOG = "SAVE_KEY_HAS_SEEN_S1S3_DIALOG"; // bool

	FTUXSession1();
	void DebugClearDictionaryValues(const eSessionSteps& currentStep) override;
};

class FTUXSession2 : public Session
{
public:
	static constexpr const char* SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2 = "SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2"; // int: rounds

	FTUXSession2();
	static int GamesPlayedBeforeStep2(); // that it takes until the next game is announced
	void DebugClearDictionaryValues(const eSessionSteps& currentStep) override;
};

class FTUXSession3 : public Session
{
public:
	FTUXSession3();
};

// With it begins the show that everybody sees: seasons, votes, games that come and go.
class FTUXSession4 : public Session
{
public:
	static constexpr const char* SAVE_KEY_HAS_GONE_LIVE = "SAVE_KEY_IS_GAME_LIVE"; // bool

	FTUXSession4();
	bool HasGoneLive() const { return LoadValue(SAVE_KEY_HAS_GONE_LIVE, false); }
	void OnSessionBegin() override { SaveValue(SAVE_KEY_HAS_GONE_LIVE, true); }
	void DebugClearDictionaryValues(const eSessionSteps& currentStep) override;
};

}
