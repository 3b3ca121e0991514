#include "HostManager.h"
#include <engine/core/PerRun.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Host
{

REGISTER(StandIn)

namespace
{

constexpr float SamePlace = 1e-5f;

struct TheHost
{
	Ref<HostController> controller;
	std::vector<Ref<StandIn>> standIns; // the newest one speaks
	bool isShown = false;
	bool isLeaving = false;
	bool isToggledOff = false;
};
PerRun<TheHost> s_Host;

void ShowHost(glm::vec3 position, float scale, bool scaleIn)
{
	s_Host->isShown = true;
	s_Host->isLeaving = false;
	s_Host->controller->Owner().SetActive(true); // who has never woken can't speak, not even out of sight
	s_Host->controller->Owner().SetActive(!s_Host->isToggledOff);
	s_Host->controller->Show(position, scale, scaleIn);
}

}

void HostManager::Init()
{
	if (s_Host->controller) return;
	SceneObject* anchor = SceneObject::New("HostAnchor");
	Scenes::KeepAcrossLoads(*anchor);
	s_Host->controller = Copy(*Resources::Need<SceneObject>("Prefabs/HostController").Get<HostController>(), anchor);
}

bool HostManager::IsShown() { return s_Host->isShown; }

void HostManager::Show(glm::vec3 position, float scale)
{
	if (!s_Host->controller) return;
	HostController& host = *s_Host->controller;
	const bool isThere = glm::distance(host.Owner().Position(), position) < SamePlace && host.Scale() == scale;
	// Shown elsewhere, he shrinks first and grows at the new place. The lambda copies place and
	// scale because it runs after this call has returned. Called again at the same place while he
	// is leaving, this brings him back at full size at once, as isShown holds until he is gone.
	if (s_Host->isShown && !isThere) host.Hide([=] { ShowHost(position, scale, true); }, false);
	else ShowHost(position, scale, !s_Host->isShown);
}

void HostManager::Hide(bool immediate)
{
	if (!s_Host->isShown) return;
	s_Host->isLeaving = true;
	s_Host->controller->Hide([]
	{
		s_Host->controller->Owner().SetActive(false);
		s_Host->isShown = false;
	}, immediate);
}

void HostManager::ToggleHost(bool isEnabled)
{
	// Kept even while he is hidden, since ShowHost reads it the next time.
	s_Host->isToggledOff = !isEnabled;
	if (s_Host->isShown) s_Host->controller->Owner().SetActive(isEnabled);
}

void HostManager::PlayHostAnimation(eHostEmotion emotion, AudioSource* voice, float mimedSeconds)
{
	if (s_Host->isShown && !s_Host->isLeaving) s_Host->controller->PlayHostAnimation(emotion, voice, mimedSeconds);
	else if (!s_Host->standIns.empty() && (voice || mimedSeconds > 0)) s_Host->standIns.back()->Speak(emotion, voice, mimedSeconds);
}

void StandIn::OnWake()
{
	m_Animator = &Need<Animator>();
	m_Face = &Need<TalkingFace>();
}

void StandIn::OnEnable()
{
	m_Animator->SetTrigger(m_Mood);
	s_Host->standIns.emplace_back(this);
}

void StandIn::OnDisable() { std::erase(s_Host->standIns, this); }

void StandIn::Show(eHostEmotion emotion, float seconds)
{
	m_ShownFor = seconds;
	// Points at a literal from MoodOf, so it stays valid without a copy.
	m_Shown = MoodOf(emotion);
	m_Animator->SetTrigger(m_Shown);
}

void StandIn::ShowInPassing(eHostEmotion emotion, float seconds) { if (m_Animator->IsInState(m_Mood)) Show(emotion, seconds); }

void StandIn::Speak(eHostEmotion emotion, AudioSource* voice, float mimedSeconds)
{
	// With 0 seconds the emotion lasts as long as the face talks, which OnFrame checks.
	if (m_ShowsEmotions) Show(emotion, 0);
	if (voice) m_Face->StartTalking(voice);
	else m_Face->Mime(mimedSeconds);
}

void StandIn::OnFrame()
{
	m_ShownFor -= Time::Frame();
	if (!m_Shown || m_ShownFor > 0 || m_Face->IsTalking()) return;
	if (m_Animator->IsInState(m_Shown)) m_Animator->SetTrigger(m_Mood); // or something else moves him by now
	m_Shown = nullptr;
}

}
