#pragma once
#include "DialoguePanel.h"
#include <Radaz.Patterns/Singleton/SingletonComponent.h>
#include <map>

namespace RadazTrovapark::Dialogue
{

// Lets the host speak: with bubbles, or in passing.
//
//     DialogueManager::Instance().Show(*m_Greeting, {.OnHidden{this, &Menu::OnGreeted}});
//     DialogueManager::Instance().PlayHostVO(m_GameOverVOs, {}, false, 60);   // at most once a minute
class DialogueManager : public Radaz::Patterns::Singleton::SingletonComponent<DialogueManager>
{
public:
	using VoiceoverResource = Radaz::Audio::Voiceovers::VoiceoverResource;

	struct Callbacks
	{
		Callback<> OnShown, OnHideStart, OnHidden; // each at most once
	};

	// While he says something else it is left out, and all three are called at once.
	void Show(const DialogueSequence& sequence, Callbacks callbacks = {}, bool showHost = true);
	void Hide();
	void Hide(Callback<> onHideStart, Callback<> onHidden); // tells these, too
	void HideImmediate();
	bool IsShown() const { return m_Panel->State() != DialoguePanel::eState::HIDDEN; }
	bool IsSaying(const DialogueSequence& sequence) const { return m_Panel->IsSaying(sequence); }

	// Within the cooldown it isn't said again.
	void PlayHostVO(VoiceoverResource* vo, Callback<VoiceoverResource*> onEnd = {}, bool ignoreConfig = false, float cooldownTime = 0);
	void AnswerPlayer(VoiceoverResource* vo); // at once, whatever he was saying
	void PlayRandomVOSFX(std::string_view voFormat, int maxRandom = 1, bool ignoreConfig = false); // "GT_GAME_{:02}"

	void ToggleHost(bool isEnabled);
	void ToggleFullscreenButton(bool toggle) { m_Panel->ToggleFullscreenButton(toggle); } // off: only the arrow leads on, and what lies behind a large bubble can be touched
	void ToggleButtons(bool toggle) { ToggleFullscreenButton(toggle); }

protected:
	void Initialize() override;

private:
	void TakeBackButton();
	void GiveBackButtonBack();
	void OnHidden();

	Ref<DialoguePanel> m_Panel;
	Callbacks m_Callbacks;
	std::map<std::string, double> m_CooldownEnds; // by name: resources leave memory with their scene

	FIELDS()
};

}
