#include "SceneTransition.h"
#include <Radaz.Audio/AudioManager.h>
#include <Radaz.Cameras/CameraManager.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Transitions
{

REGISTER(SceneTransition)

using Radaz::Audio::AudioManager;
using Radaz::Cameras::CameraManager;

namespace
{

constexpr const char* HEX_SHADER_FILL_KEY = "_FillRatio";
constexpr const char* FADE_SHADER_COLOR_KEY = "_Color";
constexpr float ColoringTime = 0.1f;
constexpr float LongestStep = 1 / 30.f; // a frame that has loaded a screen takes longer, and the wall doesn't jump

}

void SceneTransition::Initialize()
{
	m_Color = m_HexTransitionRenderer->OwnMaterial()->Color();
	m_Night = m_FadeTransitionRenderer->OwnMaterial()->Color();
	Show();
}

// Whoever waits is told, whatever has come in between: two screens may cover the picture at once as both of them close.
void SceneTransition::Begin(bool isFade, float covered, float time, const Callback<>& onDone)
{
	if (!CameraManager::IsInstanceNull()) CameraManager::Instance().ApplyAspect(*m_Camera); // the window may have another shape now
	m_OnTransitionComplete.Add(onDone);
	if (!isFade && time > 0 && m_Wanted != covered) AudioManager::Instance().PlayUISFX(covered == 1 ? "show/cover" : "show/uncover");
	m_Wanted = covered;
	m_TotalTransitionTime = time;
	if (m_IsFadeTransition != isFade && m_Covered == 1)
	{
		m_OutOfNight = isFade || time <= 0 ? 1 : 0;
		if (isFade) m_FadeTransitionRenderer->OwnMaterial()->SetColor(m_Color); // nothing jumps when the other one goes on
	}
	else if (isFade && m_Covered == 0) m_FadeTransitionRenderer->OwnMaterial()->SetColor(m_Night);
	m_IsFadeTransition = isFade;
	if (time <= 0) m_Covered = covered;
	Show();
	if (!IsRunning()) OnTransitionComplete();
}

void SceneTransition::OnFrame()
{
	if (!IsRunning()) return;
	const float seconds = std::min(Time::UnscaledFrame(), LongestStep); // a game that stands still may be left, too
	const float step = seconds / m_TotalTransitionTime;
	m_OutOfNight = std::min(m_OutOfNight + seconds / ColoringTime, 1.f);
	m_Covered = m_Wanted > m_Covered ? std::min(m_Covered + step, 1.f) : std::max(m_Covered - step, 0.f);
	Show();
	if (!IsRunning()) OnTransitionComplete();
}

void SceneTransition::Show()
{
	m_Root->SetActive(m_Covered > 0 || IsRunning());
	m_TouchBlocker->SetActive(IsRunning());
	m_HexTransitionRenderer->Owner().SetActive(!m_IsFadeTransition);
	m_FadeTransitionRenderer->Owner().SetActive(m_IsFadeTransition);
	if (!m_IsFadeTransition)
	{
		m_HexTransitionRenderer->OwnMaterial()->SetColor(Blend(m_Night, m_Color, m_OutOfNight));
		m_HexTransitionRenderer->OwnMaterial()->SetFloat(HEX_SHADER_FILL_KEY, m_Covered);
	}
	else m_FadeTransitionRenderer->OwnMaterial()->SetColor(FADE_SHADER_COLOR_KEY, m_FadeTransitionRenderer->OwnMaterial()->Color().WithAlpha(m_Covered));
}

void SceneTransition::OnTransitionComplete() { std::exchange(m_OnTransitionComplete, {})(); }

}
