/*
 * Shows a catch and lets the floating fruit react to the hoop. Play sends a rider off in the look
 * of the fruit just caught and splashes its juice, while the floating fruit already changes to the
 * next kind. The running tweens hang on m_Rider and m_Splash, so that a quick second catch or a
 * Reset can kill them and start afresh.
 */
#include "CatchEffects.h"
#include <engine/animation/Tween.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::DizuZidid
{

REGISTER(CatchEffects)

namespace
{

struct Kind
{
	const char* name;
	uint32_t juice;
};
constexpr Kind Kinds[] = {{"strawberry", 0xFF4F8E}, {"orange", 0xFF9A1F}, {"blueberry", 0x6A6CFF}, {"kiwi", 0x6FD62A}, {"lemon", 0xFFD92E}};
constexpr uint32_t GoldenJuice = 0xFFC21F;

// The share of white in each layer, from pure juice outside to nearly white inside. There are
// three entries, so the splash may have no more than three sprites.
constexpr float WhiteOfLayers[] = {0, 0.4f, 0.8f};
constexpr float SitDownTime = 0.15f, RideTime = 0.3f, LeaveTime = 0.15f;
constexpr float SplashTime = 0.12f, StayTime = 0.1f, FadeTime = 0.35f, RunsDown = 40;
constexpr float Near = 200; // units from the middle of the hoop
constexpr float LeanOfNear = 6, LeanSpeed = 10; // degrees, part of the way in a second
constexpr glm::vec3 ShadesOnEyes{0, 14, 0};

}

void CatchEffects::OnWake()
{
	// Both places are read before any tween moves these objects, for later they are where the
	// tweens end.
	m_Seat = m_Rider->LocalPosition();
	m_ShadesUp = m_Shades->LocalPosition();
	for (auto* layer : m_Splash->GetAllBelow<Radaz::Sprites::RadazSprite>(true)) m_SplashLayers.emplace_back(layer);
}

void CatchEffects::Reset()
{
	Tweens::Kill(m_Rider);
	Tweens::Kill(m_Splash);
	m_Rider->SetActive(false);
	m_Splash->SetActive(false);
	m_Light->Owner().SetActive(false);
	m_Kind = 0;
	m_FruitBody->Rest();
	m_FruitFace->Rest();
}

void CatchEffects::OnFrame()
{
	if (!m_Hoop->CanPlay()) return;
	const glm::vec2 way = m_Hoop->Owner().Position() - m_FruitFace->Owner().Position();
	if (std::exchange(m_IsNear, glm::length(way) < Near) != m_IsNear) m_FruitFace->Show(m_IsNear ? "hold" : "rest");
	// A hoop on the left gives a positive angle, which turns the fruit counterclockwise, towards
	// it.
	const float wanted = !m_IsNear ? 0 : way.x < 0 ? LeanOfNear : -LeanOfNear;
	if (m_Lean == wanted) return;
	// Blending alone would only creep up on the wanted angle, so the last tenth of a degree is
	// skipped. At 60 frames a second a sixth of the gap closes in each: from 0 towards 6 the first
	// step is 1 degree. The limit of 1 keeps a long frame from overshooting.
	m_Lean = std::abs(wanted - m_Lean) < 0.1f ? wanted : glm::mix(m_Lean, wanted, std::min(LeanSpeed * Time::Frame(), 1.f));
	m_FruitFace->Owner().Parent()->SetLocalAngles({0, 0, m_Lean});
}

void CatchEffects::Play(eFruitType type, glm::vec3 place)
{
	// A golden fruit leaves m_Kind alone, so the usual kinds go on where they were.
	if (type == eFruitType::GOLDEN_FRUIT)
	{
		Ride("pineapple", "gold", place);
		Splash(Color::FromHex(GoldenJuice), place);
		m_GoldenDrops->At(place);
		return;
	}
	const Kind& kind = Kinds[m_Kind];
	Ride(kind.name, "caught", place);
	Splash(Color::FromHex(kind.juice), place);
	// After the last kind, index 4, it wraps around to 0.
	m_Kind = (m_Kind + 1) % std::size(Kinds);
	m_FruitBody->Show(Kinds[m_Kind].name);
}

void CatchEffects::Ride(std::string_view body, std::string_view face, glm::vec3 from)
{
	const bool isGolden = face == "gold";
	Tweens::Kill(m_Rider);
	m_Rider->SetActive(true);
	m_RiderBody->Show(body);
	m_RiderFace->Show(face);
	m_Rays->SetActive(isGolden);
	if (isGolden)
	{
		Tweens::Kill(m_Shades);
		m_Shades->SetLocalPosition(ShadesOnEyes);
		// The shades wait on the eyes until the rider has sat down, then slide up.
		Tween::MoveLocal(m_Shades, m_ShadesUp, SitDownTime).After(SitDownTime).Ease(Ease::OutBack);
	}
	m_Rider->SetLocalScale({1, 1, 1});
	// The catch is given in the world, but the seat is local to the parent. Moving in local space
	// lets the rider go along with whatever it hangs on.
	const glm::vec3 start = m_Rider->Parent()->ToLocal(from);
	m_Rider->SetLocalPosition({start.x, start.y, m_Seat.z});
	Tween::MoveLocal(m_Rider, m_Seat, SitDownTime).Ease(Ease::OutQuad);
	Tween::PunchScale(m_Rider, {0.2f, -0.15f, 0}, RideTime, 3);
	// Starts after 0.3 seconds, so the rider is gone 0.45 seconds after the catch.
	Tween::Vanish(m_Rider, LeaveTime).After(RideTime).Ease(Ease::InQuad);
}

void CatchEffects::Splash(const Color& juice, glm::vec3 place)
{
	for (size_t i = 0; i < m_SplashLayers.size(); ++i) m_SplashLayers[i]->SetColor(Blend(juice, Color::White, WhiteOfLayers[i]));
	Tweens::Kill(m_Splash);
	m_Splash->SetActive(true);
	m_Splash->SetPosition({place.x, place.y, m_Splash->Position().z});
	m_Splash->SetLocalScale({0.2f, 0.2f, 1});
	Tween::Scale(m_Splash, 1, SplashTime).Ease(Ease::OutQuad);
	// The splash is full after 0.12 seconds, stays for 0.1, then runs down and fades together
	// until 0.57.
	Tween::Move(m_Splash, Axis::Y, place.y - RunsDown, FadeTime).After(SplashTime + StayTime).Ease(Ease::InQuad);
	m_Light->Owner().SetActive(true);
	// The last fade left the light transparent.
	m_Light->OwnMaterial()->SetColor(Color::White);
	m_Light->Owner().SetPosition({place.x, place.y, m_Light->Owner().Position().z});
	// Hung on m_Splash though it fades the light as well, so that one Kill stops both.
	Tween::Run(m_Splash, 1.f, 0.f, FadeTime, [this](float alpha)
	{
		for (const auto& layer : m_SplashLayers) layer->SetAlpha(alpha);
		m_Light->OwnMaterial()->SetColor(Color::White.WithAlpha(alpha));
	}).After(SplashTime + StayTime).OnComplete(this, [this]
	{
		m_Splash->SetActive(false);
		m_Light->Owner().SetActive(false);
	});

	m_Drops->At(place, juice);
}

}
