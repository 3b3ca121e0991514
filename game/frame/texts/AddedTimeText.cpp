/*
 * Shows points as a number that pops up beside a place, rises or flies to a target and shrinks
 * away. The controller turns the place in the world into one on the screen, takes a free text from
 * its pool and hands over the callback. From then on the text's timer drives place and opacity,
 * and it is also what marks the text as taken. The timers advance only through the controller's
 * frame, so a text outside a pool would stand still.
 */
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
constexpr float RoomAbove = 1.35f; // times its height: a larger one has shrunk again before it has risen
constexpr float Margin = 12;
constexpr float ScoreHeight = 125; // at the upper edge, where score and home button are
constexpr float LeastRoom = 0.75f; // between two numbers, in their sizes

// Of the upright box round it: texts may be turned.
glm::vec2 HalfSize(const TextMesh& mesh)
{
	// Half width and half height are each projected on the screen's axes: a half size of (30, 10)
	// turned by 90 degrees gives (10, 30).
	const glm::vec2 half = mesh.SizeOf(mesh.text, mesh.characterSize) * glm::vec2(mesh.Owner().WorldScale()) / 2.f;
	return glm::abs(glm::vec2(mesh.Owner().Right())) * half.x + glm::abs(glm::vec2(mesh.Owner().Up())) * half.y;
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
	// A text from the pool may still carry tweens of its last flight, which would shrink the new
	// number. The scale has to be back at 1 before KeepInPicture measures.
	Tweens::Kill(shown);
	shown->SetLocalScale(1);
	m_StartPosition = {from, Owner().Position().z};
	KeepInPicture();
	// Comes after KeepInPicture, so that the rise begins at the corrected start.
	m_TargetPosition = target ? target->Position() : m_StartPosition + glm::vec3(0, m_Rise, 0);
	m_Timer.Start(m_MoveTime);
	Tween::PunchScale(shown, {m_Punch, m_Punch, 0}, m_PunchTime, 1, 0.3f);
	// With a move time of 1 second it begins to shrink at 0.85 and is gone just as the timer ends.
	Tween::Scale(shown, 0, ShrinkTime).After(m_MoveTime - ShrinkTime).Ease(Ease::InQuad);
}

AddedTimeText::Area AddedTimeText::Written() const
{
	glm::vec2 lower(m_Text->Owner().Position()), upper = lower;
	const auto include = [&](const Radaz::UI::Components::Text::BoundedText& text)
	{
		const glm::vec2 place(text.Owner().Position()), half = HalfSize(text.Need<TextMesh>());
		lower = glm::min(lower, place - half);
		upper = glm::max(upper, place + half);
	};
	include(*m_Text);
	for (const auto& text : m_Texts) include(*text);
	return {(lower + upper) / 2.f, (upper - lower) / 2.f};
}

void AddedTimeText::MakeRoomFor(const AddedTimeText& added)
{
	const Area mine = Written(), other = added.Written();
	// Two texts with half widths 40 and 20 are too close below 45, and only if the heights are too
	// close as well. The older one merely shrinks: its timer runs on, so it stays taken and its
	// callback still comes at the usual time.
	const glm::vec2 between = glm::abs(mine.middle - other.middle), room = (mine.half + other.half) * LeastRoom;
	if (between.x > room.x || between.y > room.y) return;
	Tweens::Kill(&m_Text->Owner());
	Tween::Scale(&m_Text->Owner(), 0, ShrinkTime).Ease(Ease::InQuad);
}

void AddedTimeText::KeepInPicture()
{
	const Camera& screen = *Radaz::Cameras::CameraManager::Instance().GUICamera();
	const Area written = Written();
	const glm::vec2 largest(1 + m_Punch, RoomAbove);
	// The text still stands where it was last, so only the distance from its own position counts.
	// That distance grows with the punch too: a half width of 40 needs 40 * 1.35 + 12 = 66.
	const glm::vec2 beside = (written.middle - glm::vec2(m_Text->Owner().Position())) * largest, room = written.half * largest + Margin;
	const float height = screen.orthographicSize, width = height * screen.Aspect();
	m_StartPosition.x = std::clamp(m_StartPosition.x, room.x - beside.x - width, width - room.x - beside.x);
	// The rise is taken off the upper limit, so that the number stays below the score at its end
	// as well.
	m_StartPosition.y = std::clamp(m_StartPosition.y, room.y - beside.y - height, height - ScoreHeight - m_Rise - room.y - beside.y);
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
		// At zero the objects are switched off and their colour is left alone.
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
	// The pool needs at least one text from the start, as the new one is a copy of the first.
	m_TextPool.emplace_back(Copy(*m_TextPool.front(), &Owner()));
	return m_TextPool.back();
}

bool AddTimeTextController::AddTime(glm::vec3 startPosition, int points, Callback<> onDone)
{
	AddedTimeText* text = FreeText();
	// The callback is dropped uncalled in this case.
	if (!text) return false;
	const glm::vec2 seenAt = SeenPlace(startPosition, m_GameCamera);
	// Zero is the middle of the picture: with 20 beside, a place at 100 puts the number at 80, and
	// one at -100 at -80.
	const glm::vec2 beside(seenAt.x > 0 ? -m_Beside.x : m_Beside.x, m_Beside.y);
	text->AddPoints(seenAt + beside, m_Target, m_TextColor, points, std::move(onDone));
	if (m_Target) return true; // they fly off one after the other
	// Moves the new text to its start at once; otherwise the older ones would be compared with the
	// place of its last flight.
	text->UpdateText();
	for (const auto& older : m_TextPool) if (older != text && !older->IsAvailable()) older->MakeRoomFor(*text);
	return true;
}

}
