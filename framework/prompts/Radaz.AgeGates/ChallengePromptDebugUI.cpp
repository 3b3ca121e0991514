/*
 * Shows the answer of the open challenge in a thin strip on screen, in debug builds alone,
 * switched on and off by typing the letter A.
 */
#include "ChallengePromptDebugUI.h"
#include "AgeGate.h"
#include <engine/core/App.h>
#include <engine/device/Device.h>
#include <engine/device/Touches.h>
#include <engine/overlay/Overlay.h>

namespace Radaz::AgeGates
{

REGISTER(ChallengePromptDebugUI)

void ChallengePromptDebugUI::OnFrame()
{
	if (!App::IsDebugBuild()) return;
	if (Engine::Keys::Typed().find_first_of("aA") != std::string::npos) m_IsShown = !m_IsShown;
	const auto* challenge = m_IsShown ? Need<AgeGate>().Challenge() : nullptr;
	const std::string answer = challenge ? challenge->Answer() : "";
	// Empty when hidden, when no challenge exists yet, and when it has no single answer.
	if (answer.empty()) return;
	const float height = std::floor(float(Screen::Height()) / 32);
	Overlay::Label({0, 0}, {Screen::Width(), height}, answer, {.fontSize = height * 0.8f, .background = Color::Black, .anchor = TextAnchor::MiddleCenter});
}

}
