#include "AddedTimeText.h"
#include <Radaz.Cameras/CameraManager.h>

namespace RadazTrovapark
{

REGISTER(AddedTimeText)
REGISTER(AddTimeTextController)

using Radaz::Cameras::CameraManager;

namespace
{

constexpr float DEFAULT_TEXT_Y_DISTANCE = 50; // how far it rises

float HeightSeenBy(const Camera& camera, float distance)
{
	return 2 * (camera.isOrthographic ? camera.orthographicSize : distance * std::tan(glm::radians(camera.fieldOfView) / 2));
}

}

void AddedTimeText::OnWake()
{
	m_Text = Owner().GetBelow<Radaz::UI::Components::Text::BoundedText>();
	m_Timer.OnUpdate.Add(this, &AddedTimeText::OnTimerUpdate);
	m_Timer.OnDone.Add(this, &AddedTimeText::OnTimerDone);
	SetOpacity(0);
}

void AddedTimeText::Initialize(SceneObject* target)
{
	m_Target = target;
	const Camera& camera = m_GameCamera ? *m_GameCamera : *CameraManager::Instance().MainCamera();
	const float distance = m_Hoop ? std::abs(camera.Owner().Position().z - m_Hoop->Position().z) : 0;
	m_GUIToGameCameraSizeRatio = HeightSeenBy(camera, distance) / HeightSeenBy(*CameraManager::Instance().GUICamera(), 0);
}

void AddedTimeText::AddPoints(glm::vec3 startPosition, int points, Callback<> onDone)
{
	m_OnDone = std::move(onDone);
	m_StartPosition = startPosition / m_GUIToGameCameraSizeRatio;
	m_TargetPosition = m_Target ? m_Target->Position() : m_StartPosition + glm::vec3(0, DEFAULT_TEXT_Y_DISTANCE, 0);
	m_Text->UpdateText("+" + std::to_string(points));
	for (const auto& text : m_Texts) text->RefreshText();
	m_Timer.Start(m_MoveTime);
}

void AddedTimeText::OnTimerUpdate()
{
	const glm::vec3 place = glm::mix(m_StartPosition, m_TargetPosition, std::clamp(m_MoveCurve(m_Timer.Ratio()), 0.f, 1.f));
	m_Text->Owner().SetPosition({place.x, place.y, m_TargetPosition.z - 1});
	SetOpacity(std::clamp(m_ColorCurve(m_Timer.Ratio()), 0.f, 1.f));
}

void AddedTimeText::OnTimerDone()
{
	SetOpacity(0);
	m_OnDone();
}

void AddedTimeText::SetOpacity(float opacity)
{
	Color color = m_TextColor;
	color.a *= opacity;
	m_Text->SetTextColor(color);
	m_Text->Owner().SetActive(opacity > 0);
	for (const auto& text : m_Texts)
	{
		Color own = text->TextColor();
		own.a = opacity;
		text->SetTextColor(own);
		text->Owner().SetActive(opacity > 0);
	}
}

void AddTimeTextController::Initialize() { for (const auto& text : m_TextPool) text->Initialize(m_Target); }
void AddTimeTextController::OnFrame() { for (const auto& text : m_TextPool) text->UpdateText(); }

bool AddTimeTextController::AddTime(glm::vec3 startPosition, int points, Callback<> onDone)
{
	for (const auto& text : m_TextPool)
	{
		if (!text->IsAvailable()) continue;
		text->AddPoints(startPosition, points, std::move(onDone));
		return true;
	}
	return false;
}

}
