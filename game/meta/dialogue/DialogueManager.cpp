/*
 * Stands between the game and the one DialoguePanel, which it copies from a prefab. A talk goes
 * through Show, the panel's lines, Hide and OnHidden, and m_Callbacks holds what the caller wants
 * to hear on the way. For a big bubble the back key is borrowed until hiding starts. Voices
 * without a bubble take a path of their own, with a config switch and a cooldown for each name.
 */
#include "DialogueManager.h"
#include <Radaz.Configurations/ConfigurationManager.h>
#include <Radaz.Flow/FlowManager.h>
#include <engine/core/Time.h>
#include <engine/core/Whims.h>
#include <game/host/HostManager.h>

namespace RadazTrovapark::Dialogue
{

REGISTER(DialogueManager)

using Radaz::Configurations::ConfigurationManager;
using Radaz::Flow::FlowManager;

namespace
{

constexpr const char* ENABLE_NON_DIALOGUE_VOS = "EnableNonDialogueVOs";
constexpr const char* PATH_VOICEOVER = "Voiceovers/";

}

void DialogueManager::Initialize() { m_Panel = Copy(*Resources::Need<SceneObject>("Prefabs/Dialogue/DialoguePanel").Get<DialoguePanel>(), &Owner()); }

void DialogueManager::Show(const DialogueSequence& sequence, Callbacks callbacks, bool showHost)
{
	m_Panel->EndHiding(); // whoever waits for the last bubble hears of its end before the next one begins
	// Asked only after EndHiding, whose OnHidden callback may have begun a talk of its own.
	if (m_Panel->State() == DialoguePanel::eState::SHOWING || m_Panel->State() == DialoguePanel::eState::SHOWN)
	{
		for (const auto& call : {callbacks.OnShown, callbacks.OnHideStart, callbacks.OnHidden}) call(); // he is busy, and nobody waits in vain
		return;
	}
	// Not before EndHiding: that fires the OnHidden stored here, and the new caller would hear of
	// the old bubble's end.
	m_Callbacks = std::move(callbacks);
	if (sequence.TextBoxType() == eTextBoxType::BIG) TakeBackButton();
	m_Panel->Show(sequence, showHost, {this, &DialogueManager::Hide}, [this] { std::exchange(m_Callbacks.OnShown, {})(); });
}

void DialogueManager::Hide()
{
	GiveBackButtonBack(); // at once: behind him the next screen may be coming already
	// Each callback is taken out before it is called, so it can't fire twice even if it leads back
	// here.
	std::exchange(m_Callbacks.OnHideStart, {})();
	m_Panel->Hide({this, &DialogueManager::OnHidden}, false);
}

void DialogueManager::Hide(Callback<> onHideStart, Callback<> onHidden)
{
	// The earlier callback is captured by value and runs first, then the new one.
	m_Callbacks.OnHideStart = [before = m_Callbacks.OnHideStart, onHideStart] { before(); onHideStart(); };
	m_Callbacks.OnHidden = [before = m_Callbacks.OnHidden, onHidden] { before(); onHidden(); };
	Hide();
}

void DialogueManager::HideImmediate() { m_Panel->Hide({this, &DialogueManager::OnHidden}, true); }

void DialogueManager::OnHidden()
{
	// Needed here as well, because HideImmediate gets here without passing through Hide.
	GiveBackButtonBack();
	std::exchange(m_Callbacks.OnHidden, {})();
}

// The back key leads on, like a tap.
void DialogueManager::TakeBackButton()
{
	// Removed first, or a second registration would make one press lead on twice.
	GiveBackButtonBack();
	FlowManager::Instance().BackButtonReleased.Add(m_Panel.Get(), &DialoguePanel::ShowNextText);
}

void DialogueManager::GiveBackButtonBack() { FlowManager::Instance().BackButtonReleased.RemoveAllOf(m_Panel); }

void DialogueManager::PlayHostVO(VoiceoverResource* vo, Callback<VoiceoverResource*> onEnd, bool ignoreConfig, float cooldownTime)
{
	if (!ignoreConfig && !ConfigurationManager::Instance().GetBoolValue(ENABLE_NON_DIALOGUE_VOS, true)) return onEnd(nullptr);
	if (!vo) return;
	// A new name starts with 0 and so passes. Said at second 100 with a cooldown of 60, it is
	// dropped at 130 and heard again at 160.
	double& end = m_CooldownEnds[vo->Name()];
	if (cooldownTime > 0 && Time::SinceStart() < end) return;
	// Also without a cooldown: the end is then now, which lifts one that an earlier call has set.
	end = Time::SinceStart() + cooldownTime;
	m_Panel->PlayVO(*vo, std::move(onEnd));
}

void DialogueManager::AnswerPlayer(VoiceoverResource* vo)
{
	Radaz::Audio::Voiceovers::VoiceoverManager::Instance().Stop();
	PlayHostVO(vo);
}

void DialogueManager::PlayRandomVOSFX(std::string_view voFormat, int maxRandom, bool ignoreConfig)
{
	// Numbers start at 1: a maxRandom of 3 gives 01 to 03 with "GT_GAME_{:02}".
	const std::string name = fmt::format(fmt::runtime(voFormat), 1 + Whims().Other(-1, maxRandom));
	PlayHostVO(Resources::Load<VoiceoverResource>(PATH_VOICEOVER + name), {}, ignoreConfig);
}

void DialogueManager::ToggleHost(bool isEnabled)
{
	m_Panel->Owner().SetActive(isEnabled);
	Host::HostManager::ToggleHost(isEnabled);
}

}
