/*
 * Shows caught parcels as a pile that fills from below and leans against the bike's turning.
 * m_Count marks how many places are taken, so Catch fills the next one and Deliver empties from
 * the top.
 */
#include "ParcelPile.h"
#include "RiderCarController.h"
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::Rider
{

REGISTER(ParcelPile)

namespace
{

constexpr float HopTime = 0.3f, ThrowTime = 0.35f, BetweenThrows = 0.08f;
constexpr glm::vec3 Mouth{190, 30, 0};  // of a post office that the bike passes, as seen from the pile
constexpr float SwayAngle = 6, SwayTime = 0.1f, SwayByTurn = 0.04f;
constexpr float MostTilt = 25;          // degrees, on the ground

}

void ParcelPile::OnWake() { for (SceneObject* parcel : Owner().Children()) m_Parcels.push_back({parcel, parcel->LocalPosition()}); }

void ParcelPile::Clear()
{
	for (const Parcel& parcel : m_Parcels)
	{
		Tweens::Kill(parcel.object);
		parcel.object->SetActive(false);
		parcel.object->SetLocalPosition(parcel.place);
	}
	m_Count = 0;
	m_Sway = m_LastAngle = 0;
}

void ParcelPile::Catch(glm::vec3 from)
{
	if (m_Count == m_Parcels.size()) return;
	const Parcel& parcel = m_Parcels[m_Count++];
	Tweens::Kill(parcel.object);
	parcel.object->SetActive(true);
	parcel.object->SetPosition(from);
	Tween::MoveLocal(parcel.object, parcel.place, HopTime).Ease(Ease::OutBack);
}

void ParcelPile::Deliver()
{
	for (; m_Count > 0; --m_Count)
	{
		const Parcel& parcel = m_Parcels[m_Count - 1];
		// A hop still running would pull the parcel back to its place.
		Tweens::Kill(parcel.object);
		Tween::MoveLocal(parcel.object, Mouth, ThrowTime).After(BetweenThrows * float(m_Parcels.size() - m_Count)).Ease(Ease::InQuad)
			.OnComplete([object = parcel.object] { object->SetActive(false); });
	}
}

void ParcelPile::OnLateFrame()
{
	// Taking the angle nearest to the last one makes 359 to 1 a turn of 2 degrees, not -358.
	const float angle = m_Bike->Owner().Angles().z, turn = AngleNear(m_LastAngle, angle) - m_LastAngle;
	m_LastAngle = angle;
	// At 100 degrees a second a full pile leans 4 degrees the other way, half a pile 2. The lower
	// bound avoids dividing by a frame of no length.
	const float sway = glm::clamp(-turn / std::max(Time::Frame(), 0.001f) * SwayByTurn, -SwayAngle, SwayAngle) * float(m_Count) / float(m_Parcels.size());
	// On the ground, a tilt of 40 degrees takes off another 15.
	const float wanted = m_Bike->IsOnGround() ? sway - std::max(AngleNear(0, angle) - MostTilt, 0.f) : sway;
	m_Sway = glm::mix(wanted, m_Sway, std::exp(-Time::Frame() / SwayTime));
	Owner().SetLocalAngles({0, 0, m_Sway});
}

}
