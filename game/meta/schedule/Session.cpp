/*
 * Keeps how far a player has come through four sessions and saves each change. A session is a
 * constant list of pointers to shared steps that ends with SESSION_COMPLETE; the current step is
 * one of these pointers, so steps are told apart by address. A new session stands at its first
 * step until Initialize has read the saved one. GoToNextStep and DebugSetSessionStep both go
 * through SaveStep, while SaveValue keeps a session's other values in a table under a second key.
 */
#include "Session.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Log.h>

namespace RadazTrovapark::Sessions
{

TYPE_SAFE_VALUE(eSessionSteps, SESSION_COMPLETE)
TYPE_SAFE_VALUE(eSessionSteps, ALL_SESSIONS_COMPLETE)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_1)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_3)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_4)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_5_PART_1)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_5_PART_2)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_6)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_7)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_1_STEP_8)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_2_STEP_1)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_2_STEP_2)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_3_STEP_1)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_4_STEP_1)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_4_STEP_2)
TYPE_SAFE_VALUE(eSessionSteps, SESSION_4_STEP_3)

using Radaz::Configurations::ConfigurationManager;
using Radaz::Saving::SaveManager;
using Step = eSessionSteps;

namespace { constexpr const char* DICTIONARY = "_DICTIONARY"; }

// SESSION_1_STEP_6 isn't in the list: a save that holds it leaves the player at SESSION_1_STEP_1,
// and DebugSetSessionStep refuses it.
FTUXSession1::FTUXSession1() : Session("FTUXSession1CurrentStep", {&Step::SESSION_1_STEP_1, &Step::SESSION_1_STEP_3, &Step::SESSION_1_STEP_4,
	&Step::SESSION_1_STEP_5_PART_1, &Step::SESSION_1_STEP_5_PART_2, &Step::SESSION_1_STEP_7, &Step::SESSION_1_STEP_8, &Step::SESSION_COMPLETE}) {}
FTUXSession2::FTUXSession2() : Session("FTUXSession2CurrentStep", {&Step::SESSION_2_STEP_1, &Step::SESSION_2_STEP_2, &Step::SESSION_COMPLETE}) {}
FTUXSession3::FTUXSession3() : Session("FTUXSession3CurrentStep", {&Step::SESSION_3_STEP_1, &Step::SESSION_COMPLETE}) {}
FTUXSession4::FTUXSession4() : Session("FTUXSession4CurrentStep", {&Step::SESSION_4_STEP_1, &Step::SESSION_4_STEP_2, &Step::SESSION_4_STEP_3, &Step::SESSION_COMPLETE}) {}

// The list mustn't be empty, as front() is taken at once. m_SessionSteps has to be declared before
// m_CurrentSessionStep, because members are set up in that order.
Session::Session(std::string saveKey, StepList steps)
	: m_SessionSaveKey(std::move(saveKey)), m_SessionSteps(std::move(steps)), m_CurrentSessionStep(m_SessionSteps.front()) {}

void Session::Initialize()
{
	auto& saves = SaveManager::Instance();
	const auto* saved = Step::TryGetCastedValue<Step>(saves.Load(m_SessionSaveKey, ""));
	// Nothing saved, an unknown name or a step of another session isn't found here, and the
	// current step stays as it was.
	if (std::find(m_SessionSteps.begin(), m_SessionSteps.end(), saved) != m_SessionSteps.end()) m_CurrentSessionStep = saved;

	const std::string text = saves.Load(m_SessionSaveKey + DICTIONARY, "");
	if (text.empty()) return;
	try { m_SessionSaveDictionary = JsonValue::Read(text).Table(); }
	catch (const JsonError&) { Log::Warning("Key exists, but cannot cast value to dictionary."); }
}

bool Session::GoToNextStep()
{
	// The current step is always in the list and IsDone rules out the last one, so there is a
	// next. Session 3 goes from SESSION_3_STEP_1 to SESSION_COMPLETE and returns true; called
	// again, it saves nothing and still returns true.
	if (!IsDone()) SaveStep(**std::next(std::find(m_SessionSteps.begin(), m_SessionSteps.end(), m_CurrentSessionStep)));
	return IsDone();
}

void Session::SaveStep(const eSessionSteps& step)
{
	// Keeps the address, so the step has to be one of the static ones and not a copy.
	m_CurrentSessionStep = &step;
	SaveManager::Instance().Save(m_SessionSaveKey, step.Value());
	SaveManager::Instance().Save();
}

void Session::SaveValue(std::string_view key, const JsonValue& value)
{
	m_SessionSaveDictionary[key] = value;
	// The whole table is written again as one text for each value that changes.
	SaveManager::Instance().Save(m_SessionSaveKey + DICTIONARY, JsonValue(m_SessionSaveDictionary).Write());
	SaveManager::Instance().Save();
}

bool Session::DebugSetSessionStep(const eSessionSteps& newStep)
{
	if (std::find(m_SessionSteps.begin(), m_SessionSteps.end(), &newStep) == m_SessionSteps.end()) return false;
	SaveStep(newStep);
	return true;
}

void FTUXSession1::DebugClearDictionaryValues(const eSessionSteps& currentStep)
{
	// False for the first two steps and true for whatever else is passed: SESSION_1_STEP_4 gives
	// true.
	SaveValue(SAVE_KEY_HAS_SEEN_S1S3_DIALOG, !(currentStep == Step::SESSION_1_STEP_1 || currentStep == Step::SESSION_1_STEP_3));
}

int FTUXSession2::GamesPlayedBeforeStep2() { return ConfigurationManager::Instance().GetIntValue("GamesPlayedBeforeFTUX_S2S2", 1); }

void FTUXSession2::DebugClearDictionaryValues(const eSessionSteps& currentStep)
{
	// Later steps leave the count of rounds as it is.
	if (currentStep == Step::SESSION_2_STEP_1) SaveValue(SAVE_KEY_GAMES_PLAYED_BEFORE_STEP_2, 0);
}

void FTUXSession4::DebugClearDictionaryValues(const eSessionSteps& currentStep)
{
	const auto& steps = Steps();
	// The last entry, SESSION_COMPLETE, is left out of the search, since all sessions share it and
	// it doesn't tell that this one has begun. SESSION_4_STEP_2 gives true, SESSION_2_STEP_1 and
	// SESSION_COMPLETE give false.
	SaveValue(SAVE_KEY_HAS_GONE_LIVE, currentStep == Step::ALL_SESSIONS_COMPLETE || std::find(steps.begin(), steps.end() - 1, &currentStep) != steps.end() - 1);
}

}
