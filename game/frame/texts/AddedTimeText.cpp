#include "AddedTimeText.h"
#include <engine/animation/Tween.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark
{

REGISTER(AddedTimeText)
REGISTER(AddTimeTextController)

namespace
{

constexpr float ShrinkTime = 0.15f; // in the end; while a text fades, its letters' outlines show through each other
constexpr float Margin = 12;
constexpr float ScoreHeight = 125; // at the upper edge, where score and home button are
constexpr float LeastRoom = 0.75f; // between two numbers, in their sizes

glm::vec2 HalfSize(const TextMesh& mesh) { return mesh.SizeOf(mesh.text, mesh.characterSize) * glm::vec2(mesh.Owner().WorldScale()) / 2.f; }

// Nobody could read one through the other.
void MakeRoom(const AddedTimeText& older, const AddedTimeText& added)
{
	const auto &mesh = *older.Owner().GetBelow<TextMesh>(true), &other = *added.Owner().GetBelow<TextMesh>(true);
	const glm::vec2 between = glm::abs(glm::vec2(mesh.Owner().Position() - other.Owner().Position())), room = (HalfSize(mesh) + HalfSize(other)) * LeastRoom;
	if (between.x > room.x || between.y > room.y) return;
	Tweens::Kill(&mesh.Owner());
	Tween::Scale(&mesh.Owner(), 0, ShrinkTime).Ease(Ease::InQuad);
}

}

void AddedTimeText::OnWake()
{
	m_Text = Owner().GetBelow<Radaz::UI::Components::Text::BoundedText>();
	m_Timer.OnUpdate.Add(this, &AddedTimeText::OnTimerUpdate);
	m_Timer.OnDone.Add(this, &AddedTimeText::OnTimerDone);
	SetOpacity(0);
}

void AddedTimeText::AddPoints(glm::vec2 from, const SceneObject* target, const Color& color, int points, Callback<> onDone)
{
	m_OnDone = std::move(onDone);
	m_Text->SetTextColor(color);
	m_Text->UpdateText("+" + std::to_string(points));
	for (const auto& text : m_Texts) text->RefreshText();
	SceneObject* shown = &m_Text->Owner();
	Tweens::Kill(shown);
	shown->SetLocalScale(1);
	m_StartPosition = {from, Owner().Position().z};
	KeepInPicture();
	m_TargetPosition = target ? target->Position() : m_StartPosition + glm::vec3(0, m_Rise, 0);
	m_Timer.Start(m_MoveTime);
	Tween::PunchScale(shown, {0.35f, 0.35f, 0}, 0.25f, 1, 0.3f);
	Tween::Scale(shown, 0, ShrinkTime).After(m_MoveTime - ShrinkTime).Ease(Ease::InQuad);
}

void AddedTimeText::KeepInPicture()
{
	const Camera& screen = *Radaz::Cameras::CameraManager::Instance().GUICamera();
	const glm::vec2 half = HalfSize(m_Text->Need<TextMesh>()) + Margin;
	const float height = screen.orthographicSize, width = height * screen.Aspect();
	m_StartPosition.x = std::clamp(m_StartPosition.x, half.x - width, width - half.x);
	m_StartPosition.y = std::clamp(m_StartPosition.y, half.y - height, height - ScoreHeight - m_Rise - half.y);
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

// By the material: a text whose own colour changes is laid out anew in each frame.
void AddedTimeText::SetOpacity(float opacity)
{
	const auto fade = [opacity](Radaz::UI::Components::Text::BoundedText& text)
	{
		text.Owner().SetActive(opacity > 0);
		if (opacity > 0) text.SetTextColor(Color::White.WithAlpha(opacity), true);
	};
	fade(*m_Text);
	for (const auto& text : m_Texts) fade(*text);
}

void AddTimeTextController::OnFrame() { for (const auto& text : m_TextPool) text->UpdateText(); }

AddedTimeText* AddTimeTextController::FreeText()
{
	for (const auto& text : m_TextPool) if (text->IsAvailable()) return text;
	if (!m_IsGrowing) return nullptr;
	m_TextPool.emplace_back(Copy(*m_TextPool.front(), &Owner()));
	return m_TextPool.back();
}

bool AddTimeTextController::AddTime(glm::vec3 startPosition, int points, Callback<> onDone)
{
	AddedTimeText* text = FreeText();
	if (!text) return false;
	const glm::vec2 seenAt = SeenPlace(startPosition, m_GameCamera);
	const glm::vec2 beside(seenAt.x > 0 ? -m_Beside.x : m_Beside.x, m_Beside.y);
	text->AddPoints(seenAt + beside, m_Target, m_TextColor, points, std::move(onDone));
	if (m_Target) return true; // they fly off one after the other
	text->UpdateText();
	for (const auto& older : m_TextPool) if (older != text && !older->IsAvailable()) MakeRoom(*older, *text);
	return true;
}

}
