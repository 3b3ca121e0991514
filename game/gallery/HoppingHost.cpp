#include "HoppingHost.h"
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Numbers.h>
#include <engine/core/Scenes.h>
#include <engine/core/Time.h>
#include <engine/device/Touches.h>
#include <engine/drawing/Camera.h>
#include <engine/particles/ParticleSystem.h>
#include <engine/physics2d/Physics2D.h>

namespace RadazTrovapark::Gallery
{

REGISTER(HoppingHost)

namespace
{

constexpr float RingHalfHeight = 46;
constexpr float HopSeconds = 0.42f;
constexpr float HopHeight = 190;
constexpr float LandingSpeed = 420;   // that a ring gets when he lands on it
constexpr float KickSpeed = 1500;     // that a ring gets when others lie on it
constexpr float FloorHeight = -470;
constexpr float LowPile = 200;        // the pile counts as fallen when its highest ring lies below this over the floor
constexpr float RestBeforeRebuild = 2.5f;

}

void HoppingHost::OnStart()
{
	Physics2D::SetGravity({0, -1400});
	for (SceneObject* ring : m_Pile->Children()) m_Places.push_back(ring->Position());
	m_Stands = HighestRing();
}

glm::vec2 HoppingHost::TopOf(const Body2D& ring) const
{
	const SceneObject& object = ring.Owner();
	return glm::vec2(object.Position() + object.Up() * (object.Up().y >= 0 ? RingHalfHeight : -RingHalfHeight) + object.Right() * m_Side);
}

Body2D* HoppingHost::HighestRing() const
{
	Body2D* highest = nullptr;
	for (Body2D* ring : m_Pile->GetAllBelow<Body2D>())
		if (!highest || ring->Owner().Position().y > highest->Owner().Position().y) highest = ring;
	return highest;
}

Body2D* HoppingHost::RingAt(glm::vec2 place) const
{
	for (const Ref<Collider>& hit : Physics2D::OverlapPoint(place)) if (auto* ring = hit ? dynamic_cast<Body2D*>(hit->Body()) : nullptr) return ring;
	Body2D* nearest = nullptr;
	for (Body2D* ring : m_Pile->GetAllBelow<Body2D>())
		if (!nearest || glm::distance(place, glm::vec2(ring->Owner().Position())) < glm::distance(place, glm::vec2(nearest->Owner().Position()))) nearest = ring;
	return nearest;
}

void HoppingHost::SetMood(std::string_view mood) { m_Host->SetTrigger(mood); }

void HoppingHost::OnFrame()
{
	SceneObject& host = m_Host->Owner();
	if (!m_IsHopping && m_Stands)
	{
		host.SetPosition({TopOf(*m_Stands), host.Position().z});
		const float tilt = std::abs(Repeat(m_Stands->Owner().Angles().z + 180, 360) - 180);
		if (tilt > 35 && tilt < 145) // he slides off
		{
			SetMood("Surprised");
			if (Body2D* highest = HighestRing(); highest != m_Stands) HopTo(*highest);
		}
	}

	const Touch* touch = Touches::Find(0);
	if (touch && touch->phase == TouchPhase::Began && !m_IsHopping)
	{
		const Camera* camera = Camera::AllEnabled().front();
		const glm::vec2 place(camera->ScreenToWorld({touch->position, 0}));
		if (Body2D* ring = RingAt(place))
		{
			m_Side = std::clamp(place.x - ring->Owner().Position().x, -90.f, 90.f);
			HopTo(*ring);
		}
	}

	const Body2D* highest = HighestRing();
	const bool isLow = highest && highest->Owner().Position().y < FloorHeight + LowPile;
	m_LowFor = isLow ? m_LowFor + Time::Frame() : 0;
	if (m_LowFor > RestBeforeRebuild && !m_IsHopping) StartRoutine(Rebuild());
}

void HoppingHost::HopTo(Body2D& ring)
{
	m_IsHopping = true;
	StartRoutine(Hop(&ring));
}

bool HoppingHost::IsCovered(const Body2D& ring) const
{
	const SceneObject& object = ring.Owner();
	for (const Ref<Collider>& hit : Physics2D::OverlapPoint(glm::vec2(object.Position() + glm::vec3(0, 2 * RingHalfHeight, 0))))
		if (hit && hit->Body() && hit->Body() != &ring) return true;
	return false;
}

Routine HoppingHost::FlyTo(Ref<Body2D> ring, glm::vec2 beside)
{
	SceneObject* host = &m_Host->Owner();
	const float size = host->LocalScale().z;
	const glm::vec2 from(host->Position());
	Tween::Scale(host, {size * 0.88f, size * 1.14f, size}, 0.1f);
	for (float time = 0; time < HopSeconds && ring; time += Time::Frame())
	{
		const float part = time / HopSeconds;
		host->SetPosition({glm::mix(from, TopOf(*ring) + beside, part) + glm::vec2(0, 4 * HopHeight * part * (1 - part)), host->Position().z});
		co_await NextFrame();
	}
	host->SetLocalScale({size * 1.15f, size * 0.85f, size});
	Tween::Scale(host, glm::vec3(size), 0.35f).Ease(Ease::OutBack);
	if (m_Splash) m_Splash->SetPosition({host->Position().x, host->Position().y, m_Splash->Position().z});
	if (m_Splash) for (auto* particles : m_Splash->GetAllBelow<ParticleSystem>()) particles->Emit(10);
}

Routine HoppingHost::Hop(Ref<Body2D> ring)
{
	if (IsCovered(*ring))
	{
		const float side = ring->Owner().Position().x < 0 ? -1 : 1; // from the outside
		SetMood("Mischievous");
		co_await FlyTo(ring, {side * 170, -RingHalfHeight});
		if (ring) ring->AddForce(glm::vec2(-side * KickSpeed, 0.2f * KickSpeed) * ring->Mass(), Force::Impulse);
		ring = HighestRing();
		m_Side = 0;
	}
	co_await FlyTo(ring, {0, 0});
	m_IsHopping = false;
	if (ring) Land(*ring);
	co_await Seconds(1.2f);
	if (m_Stands == ring && !m_IsHopping) SetMood("Neutral");
}

void HoppingHost::Land(Body2D& ring)
{
	m_Stands = &ring;
	ring.AddForceAt({m_Side * 2, -LandingSpeed * ring.Mass()}, TopOf(ring), Force::Impulse);
	SetMood(std::abs(m_Side) > 60 ? "Surprised" : "Excited");
}

Routine HoppingHost::Rebuild()
{
	m_IsHopping = true;
	SetMood("Crazy");
	const auto rings = m_Pile->GetAllBelow<Body2D>();
	for (size_t i = 0; i < rings.size(); ++i)
	{
		rings[i]->SetKinematic(true);
		Tween::Move(&rings[i]->Owner(), m_Places[i], 0.5f).After(float(i) * 0.06f).Ease(Ease::InOutCubic);
		Tween::Turn(&rings[i]->Owner(), 0, 0.5f).After(float(i) * 0.06f);
	}
	SceneObject* host = &m_Host->Owner();
	const glm::vec3 top = m_Places.back() + glm::vec3(0, RingHalfHeight, 0);
	Tween::Move(host, {top.x, top.y, host->Position().z}, 0.9f).Ease(Ease::InOutCubic);
	co_await Seconds(0.7f + float(rings.size()) * 0.06f);
	for (Body2D* ring : rings) ring->SetKinematic(false);
	m_Stands = rings.back();
	m_Side = 0;
	m_LowFor = 0;
	m_IsHopping = false;
	SetMood("Excited");
}

}
