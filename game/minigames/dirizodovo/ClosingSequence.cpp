/*
 * Plays the end of a round in three steps, each started by the one before. Play clears the picture
 * and brings the topper down on the highest patty, DropBun leaves the bun there and sends the
 * topper off, and ZoomOut gets the whole burger into view and calls onDone. Reset may come in the
 * middle of it: it kills the tweens and puts back what OnWake noted.
 */
#include "ClosingSequence.h"
#include <Radaz.Audio/AudioManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::DirizodOvo
{

REGISTER(ClosingSequence)

namespace
{

constexpr float SEQUENCE_VERTICAL_OFFSET = 1.5f;
constexpr float SEQUENCE_IN_LENGTH = 0.75f;
constexpr float SEQUENCE_DOWN_LENGTH = 0.25f;
constexpr float ZOOM_BUFFER_MULTIPLIER = 1.2f;
constexpr float ZOOM_POSITION_BUFFER = 2;
constexpr float TopperWidth = 6;   // units
constexpr float BunAbovePatty = 1;
constexpr float StartleTime = 0.4f;

}

void ClosingSequence::OnWake()
{
	for (const auto& element : m_ElementsToHide) m_ElementPlaces.push_back(element->LocalPosition());
	m_TopBunPlace = m_TopBun->LocalPosition();
	m_TopBunTurn = m_TopBun->LocalRotation();
	m_TopBunScale = m_TopBun->LocalScale();
	m_Topper->SetActive(false);
}

void ClosingSequence::Play(Callback<> onDone)
{
	m_OnDone = onDone;
	// orthographicSize is half the height, so a size of 5 and an aspect of 0.5 make a width of 5.
	// The topper then starts 2.5 + 6 = 8.5 to the right of the camera.
	const float width = 2 * m_Camera->orthographicSize * m_Camera->Aspect();
	const glm::mat4 top = m_PattyManager->HighestPatty()->DrawnCenter();
	const float landing = top[3].y + BunAbovePatty;
	for (const auto& element : m_ElementsToHide) Tween::MoveLocal(element, {-width, 0, 0}, SEQUENCE_IN_LENGTH).Relative().Ease(Ease::InOutQuad);
	m_Topper->SetPosition({m_Camera->Owner().Position().x + width / 2 + TopperWidth, landing + SEQUENCE_VERTICAL_OFFSET, m_Topper->Position().z});
	m_Topper->SetActive(true);
	m_TopBun->SetRotation(glm::quat_cast(top)); // it will lie as aslant as what is below it
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_PayoffJingle);
	Sequence(this)
		.Append(Tween::Move(m_Topper, Axis::X, top[3].x, SEQUENCE_IN_LENGTH).Ease(Ease::OutQuad))
		.Append(Tween::Move(m_Topper, Axis::Y, landing, SEQUENCE_DOWN_LENGTH).Ease(Ease::InOutQuad))
		.Call(this, &ClosingSequence::DropBun);
}

void ClosingSequence::DropBun()
{
	// The bun keeps its place in the world while it changes parents, so the topper can leave
	// without it.
	m_TopBun->SetParent(m_PlacedPattyParent, Keep::World);
	// Multiplied by its own scale, the punch is the same share of a bun of any size.
	Tween::PunchScale(m_TopBun, m_TopBun->LocalScale() * glm::vec3(0.12f, -0.2f, 0), StartleTime, 2);
	m_TopBunFace->Show("startled", StartleTime);
	m_Cap->Show("loose");
	m_BottomBunFace->Show("glad");
	for (const auto& patty : m_PattyManager->PlacedPatties()) Tween::PunchScale(&patty->Picture(), {0.05f, -0.15f, 0}, SEQUENCE_IN_LENGTH, 5);
	const float way = 2 * m_Camera->orthographicSize * m_Camera->Aspect() + TopperWidth;
	Sequence(this)
		.Append(Tween::Move(m_Topper, Axis::Y, SEQUENCE_VERTICAL_OFFSET, SEQUENCE_DOWN_LENGTH).Relative().Ease(Ease::InOutQuad))
		.Append(Tween::Move(m_Topper, Axis::X, way, SEQUENCE_IN_LENGTH).Relative().Ease(Ease::InQuad))
		.Call(this, &ClosingSequence::ZoomOut);
}

void ClosingSequence::ZoomOut()
{
	const glm::vec3 top = m_TopBun->Position(), hoof = m_BottomBunHoof->Position();
	SceneObject* camera = &m_Camera->Owner();
	const float x = camera->Position().x;
	// With the bun at 8 and the hoof at -2 the burger is 10 high, which needs a size of 10 * 1.2 /
	// 2 = 6. A picture that is larger already stays as it is.
	const float size = std::abs(top.y - hoof.y) * ZOOM_BUFFER_MULTIPLIER / 2;
	if (m_Camera->orthographicSize < size)
		Tween::Run(this, m_Camera->orthographicSize, size, SEQUENCE_IN_LENGTH, [this](float now) { m_Camera->orthographicSize = now; }).Ease(Ease::InOutQuad);
	Tween::Move(m_BottomBun, Axis::X, x - (top.x + hoof.x) / 2, SEQUENCE_IN_LENGTH).Relative().Ease(Ease::InOutQuad);
	// In the same example the camera goes to (8 + 2 - 2) / 2 = 4, one above the middle, which
	// leaves more room over the bun.
	Tween::Move(camera, {x, (top.y + ZOOM_POSITION_BUFFER + hoof.y) / 2, camera->Position().z}, SEQUENCE_IN_LENGTH).Ease(Ease::InOutQuad).OnComplete(this, [this] { m_OnDone(); });
}

void ClosingSequence::Stop() { Tweens::Kill(this); }

void ClosingSequence::Reset()
{
	Stop();
	Tweens::Kill(&m_Camera->Owner());
	Tweens::Kill(m_Topper);
	Tweens::Kill(m_TopBun, true);
	for (size_t i = 0; i < m_ElementsToHide.size(); ++i)
	{
		Tweens::Kill(m_ElementsToHide[i]);
		m_ElementsToHide[i]->SetLocalPosition(m_ElementPlaces[i]);
	}
	// Has to come before the next three lines, because the noted values are local to the topper.
	m_TopBun->SetParent(m_Topper, Keep::Local);
	m_TopBun->SetLocalPosition(m_TopBunPlace);
	m_TopBun->SetLocalRotation(m_TopBunTurn);
	m_TopBun->SetLocalScale(m_TopBunScale);
	m_TopBunFace->Rest();
	m_Cap->Rest();
	m_Topper->SetActive(false);
	m_Resizer->Fit();
}

}
