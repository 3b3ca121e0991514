/*
 * Moves and dresses one reusable record. Place wipes what its last use left behind and must come
 * first; Move and PutNotes then add to it. Swinging changes the x of the owner itself, from which
 * OffsetOf measures, while landing effects play on objects of their own. A leg time of 0 is the
 * sign that it stands still.
 */
#include "PathController.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::VeruVuv
{

REGISTER(PathController)

namespace
{

constexpr float AppearTime = 0.6f;
constexpr float NoteFog = 0.3f;        // a part of it, so that they are seen from afar
constexpr float NoteHeight = 0.45f;    // of its middle, above the record's object
constexpr float NoteReach = 0.55f;     // from there to the middle of a ball that touches it
constexpr float groundNormalScale = 2, groundLargeScale = 4;
constexpr float objectFadingTime = 1;
constexpr float RingSize = 0.01f; // of its units
constexpr glm::vec3 Sink{0, -0.12f, 0};
constexpr glm::vec3 Duck{0.1f, -0.28f, 0}; // notes, as he comes so close
constexpr float DuckTime = 0.4f;
constexpr float ColumnTime = 0.3f;
constexpr float SinkTime = 0.3f, TipTime = 0.6f, TipAngle = 10;

}

void PathController::Place(glm::vec3 position, ePlatformShape shape)
{
	Tweens::Kill(m_Look);
	// A slide begun by MoveToCenter would otherwise pull the record back to x 0 from its new
	// place.
	Tweens::Kill(&Owner());
	Owner().SetPosition(position);
	Owner().ShowHereAtOnce();
	Owner().SetActive(true);
	m_LegTime = 0;
	for (size_t i = 0; i < m_Shapes.size(); ++i) m_Shapes[i]->SetActive(i == size_t(shape));
	m_CenterPoint->SetActive(true);
	m_Yawn->SetActive(false);
	m_Ring->Owner().SetActive(false);
	m_CenterFlash->Owner().SetActive(false);
	m_Column->Owner().SetActive(false);
	PutNotes(false, false);
	// A tilt from Tip may have been cut short by the Kill above.
	m_Look->SetLocalAngles({0, 0, 0});
	Tween::Appear(m_Look, 1, AppearTime);
}

void PathController::PutNotes(bool left, bool right)
{
	m_LeftNote->Owner().SetActive(left);
	m_RightNote->Owner().SetActive(right);
	for (const auto& note : {m_LeftNote, m_RightNote})
	{
		if (!note->Owner().IsActive()) continue;
		// A note that was hit has a happy face and has grown to 1.8 times its size; both must go
		// before it is used again.
		note->Rest();
		note->Owner().SetLocalScale(1);
		for (auto* sprite : note->Owner().GetAllBelow<Radaz::Sprites::RadazSprite>()) sprite->Need<MeshRenderer>().OwnMaterial()->SetFloat("_Fog", NoteFog);
	}
}

Mood* PathController::NoteTouchedBy(glm::vec3 ball) const
{
	// He lands with his middle at 0.46, almost level with the note's 0.45, so at that moment the
	// distance is practically a flat one.
	for (const auto& note : {m_LeftNote, m_RightNote})
		if (note->Owner().IsActive() && glm::distance(note->Owner().Position() + glm::vec3(0, NoteHeight, 0), ball) < NoteReach) return note;
	return nullptr;
}

// ---- swinging

void PathController::Move(float amount, float speed, Ease curve)
{
	if (amount <= 0 || speed <= 0) return;
	m_Curve = curve;
	// With amount 2 and speed 4 a leg lasts 0.5 seconds. The first goes from the middle to a
	// random side, the later ones from side to side.
	m_LegTime = amount / speed;
	m_Time = 0;
	m_From = 0;
	m_To = GlobalRandom::Value() <= 0.5f ? -amount : amount;
	Swing(0);
}

void PathController::OnPhysicsStep()
{
	if (!IsMoving()) return;
	m_Time += Time::PhysicsStep();
	if (m_Time >= m_LegTime)
	{
		// Carries the rest over: 0.51 seconds into a leg of 0.5, the next one starts at 0.01, so
		// the swing does not drift.
		m_Time -= m_LegTime;
		m_From = m_To;
		m_To = -m_To;
	}
	Swing(m_Time / m_LegTime);
}

void PathController::Swing(float part)
{
	const glm::vec3 place = Owner().Position();
	Owner().SetPosition({glm::mix(m_From, m_To, Eased(m_Curve, part)), place.y, place.z});
}

void PathController::MoveToCenter(float seconds)
{
	// Otherwise OnPhysicsStep would go on setting x against the slide.
	m_LegTime = 0;
	m_Yawn->SetActive(false);
	PutNotes(false, false);
	Tween::Move(&Owner(), Axis::X, 0, seconds).Ease(Ease::Linear);
}

// ---- landings

void PathController::ShowLanding(bool hitsCenter)
{
	// Shakes only the look; the owner's position must stay true for measuring the next landing.
	Tween::PunchMove(m_Look, Sink, SinkTime, 2, 0.4f);
	for (const auto& note : {m_LeftNote, m_RightNote}) Tween::PunchScale(&note->Owner(), Duck, DuckTime, 1, 0.3f);
	Fade(*m_Ring, hitsCenter ? groundLargeScale : groundNormalScale);
	if (!hitsCenter) return;
	m_CenterPoint->SetActive(false);
	Fade(*m_CenterFlash, groundLargeScale);
	m_Column->Owner().SetActive(true);
	Tween::Run(m_Column, 1.f, 0.f, ColumnTime, [this](float alpha) { m_Column->SetAlpha(alpha); });
}

void PathController::Fade(MeshRenderer& flash, float scale)
{
	SceneObject* object = &flash.Owner();
	Tweens::Kill(object);
	// The old fade would hide the flash when it completes, in the middle of the new one.
	Tweens::Kill(flash.OwnMaterial());
	object->SetActive(true);
	object->SetLocalScale(RingSize);
	flash.OwnMaterial()->SetAlpha(1);
	Tween::Scale(object, RingSize * scale, objectFadingTime).Ease(Ease::Linear);
	Tween::Alpha(flash.OwnMaterial(), 0, objectFadingTime).Ease(Ease::Linear).OnComplete(object, [object] { object->SetActive(false); });
}

void PathController::Yawn()
{
	m_CenterPoint->SetActive(false);
	Tween::Appear(m_Yawn, 1, AppearTime);
}

// For side 1 the turn is -10 degrees, which first lowers the right edge, where he came down.
void PathController::Tip(float side) { Tween::PunchTurn(m_Look, {0, 0, -side * TipAngle}, TipTime, 4, 0.6f); }

}
