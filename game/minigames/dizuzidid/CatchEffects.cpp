#include "CatchEffects.h"
#include <engine/animation/Tween.h>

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

constexpr float WhiteOfLayers[] = {0, 0.4f, 0.8f};
constexpr float SitDownTime = 0.15f, RideTime = 0.55f, LeaveTime = 0.15f;
constexpr float SplashTime = 0.12f, FadeTime = 0.35f;
constexpr float Near = 190; // units from the middle of the hoop

Color Mixed(const Color& color, float white)
{
	return {glm::mix(color.r, 1.f, white), glm::mix(color.g, 1.f, white), glm::mix(color.b, 1.f, white), color.a};
}

}

void CatchEffects::OnWake()
{
	m_Seat = m_Rider->LocalPosition();
	for (auto* layer : m_Splash->GetAllBelow<Radaz::Sprites::RadazSprite>(true)) m_SplashLayers.emplace_back(layer);
}

void CatchEffects::Reset()
{
	Tweens::Kill(m_Rider);
	Tweens::Kill(m_Splash);
	m_Rider->SetActive(false);
	m_Splash->SetActive(false);
	m_Kind = 0;
	m_FruitBody->Rest();
	m_FruitFace->Rest();
}

void CatchEffects::OnFrame()
{
	const glm::vec2 way = m_FruitFace->Owner().Position() - m_Hoop->Owner().Position();
	if (std::exchange(m_IsNear, glm::length(way) < Near) != m_IsNear) m_FruitFace->Show(m_IsNear ? "hold" : "rest");
}

void CatchEffects::Play(eFruitType type, glm::vec3 place)
{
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
	m_Kind = (m_Kind + 1) % std::size(Kinds);
	m_FruitBody->Show(Kinds[m_Kind].name);
}

void CatchEffects::Ride(std::string_view body, std::string_view face, glm::vec3 from)
{
	Tweens::Kill(m_Rider);
	m_Rider->SetActive(true);
	m_RiderBody->Show(body);
	m_RiderFace->Show(face);
	m_Rider->SetLocalScale({1, 1, 1});
	const glm::vec3 start = m_Rider->Parent()->ToLocal(from);
	m_Rider->SetLocalPosition({start.x, start.y, m_Seat.z});
	Tween::MoveLocal(m_Rider, m_Seat, SitDownTime).Ease(Ease::OutQuad);
	Tween::PunchScale(m_Rider, {0.2f, -0.15f, 0}, RideTime, 3);
	Tween::Scale(m_Rider, 0.01f, LeaveTime).After(RideTime).Ease(Ease::InQuad).OnComplete(this, [this] { m_Rider->SetActive(false); });
}

void CatchEffects::Splash(const Color& juice, glm::vec3 place)
{
	for (size_t i = 0; i < m_SplashLayers.size(); ++i) m_SplashLayers[i]->SetColor(Mixed(juice, WhiteOfLayers[i]));
	Tweens::Kill(m_Splash);
	m_Splash->SetActive(true);
	m_Splash->SetPosition({place.x, place.y, m_Splash->Position().z});
	m_Splash->SetLocalScale({0.2f, 0.2f, 1});
	Tween::Scale(m_Splash, 0.85f, SplashTime).Ease(Ease::OutQuad);
	Tween::Run(m_Splash, 1.f, 0.f, FadeTime, [this](float alpha) { for (const auto& layer : m_SplashLayers) layer->SetAlpha(alpha); })
		.After(SplashTime).OnComplete(this, [this] { m_Splash->SetActive(false); });

	for (auto* drops : m_Drops->Owner().GetAllBelow<ParticleSystem>()) drops->startColor = juice;
	m_Drops->At(place);
}

}
