#pragma once
#include "HostController.h"

namespace RadazTrovapark::Host
{

// The host appears here for everybody. He is there once, in all scenes; most callers let him speak through DialogueManager.
//
//     HostManager::Show({-108, -447, 0}, 1.56f);
//     HostManager::PlayHostAnimation(eHostEmotion::EXCITED);
class HostManager
{
public:
	static void Init(); // once; again does nothing

	static void Show(glm::vec3 position, float scale);  // if he stands elsewhere, he goes there first
	static void Hide(bool immediate = false);
	static void HideImmediate() { Hide(true); }
	static void ToggleHost(bool isEnabled);             // off: he is out of sight, however often he is shown
	static bool IsShown();

	// With a voice his mouth moves, and without one as long as he is told. A screen with a host of its own takes that over: see StandIn.
	static void PlayHostAnimation(eHostEmotion emotion, AudioSource* voice = nullptr, float mimedSeconds = 0);
};

// On a host who belongs to a screen: speaks for the other one while he can be seen, and has a mood of his own.
class StandIn : public Component
{
public:
	void Speak(eHostEmotion emotion, AudioSource* voice, float mimedSeconds);
	void ShowInPassing(eHostEmotion emotion, float seconds); // without a word, and only if nothing else moves him

protected:
	void OnWake() override;
	void OnEnable() override;
	void OnDisable() override;
	void OnFrame() override;

private:
	void Show(eHostEmotion emotion, float seconds);

	std::string m_Mood = "Neutral";
	bool m_ShowsEmotions = false; // while he speaks

	Ref<Animator> m_Animator;
	Ref<TalkingFace> m_Face;
	const char* m_Shown = nullptr; // instead of his mood
	float m_ShownFor = 0;          // seconds, or as long as he speaks

	FIELDS(m_Mood, m_ShowsEmotions)
};

}
