#include "WindController.h"
#include <Radaz.Sprites/Plate.h>
#include <engine/animation/Tween.h>
#include <engine/core/GlobalRandom.h>

namespace RadazTrovapark::Direde
{

REGISTER(WindController)

namespace
{

constexpr glm::vec2 FromMiddle{1.12f, 1.38f}; // where the cloud stands round the target
constexpr float Lowest = -0.3f, AboveBoard = 1.5f;
constexpr float MostTilt = 25;                  // degrees; the rest of a steep wind is up to its gusts
constexpr float MoveTime = 0.6f;
constexpr float SulkTime = 1.1f;
constexpr float LongestNeedle = 26, NeedleTail = 16, NeedleLine = 22; // of the dial: for one unit of wind, behind its middle, and its line as drawn

}

void WindController::OnWake()
{
	ResetWindLevel();
}

void WindController::ResetWindLevel()
{
	m_CurrentWindLevel = m_CurrentTurn = 0;
	SetWindUI();
}

void WindController::SetNextWindDirection()
{
	if (++m_CurrentTurn >= ArrowsConfig::Values().TurnsPerLevel)
	{
		m_CurrentTurn = 0;
		m_CurrentWindLevel = (m_CurrentWindLevel + 1) % int(ArrowsConfig::Values().WindDirectionRadiuses.size());
		if (m_CurrentWindLevel > 0) Rises();
	}
	SetWindUI();
}

void WindController::SetWindUI()
{
	const float angle = GlobalRandom::Range(0.f, 360.f);
	const glm::vec2 way(std::cos(glm::radians(angle)), std::sin(glm::radians(angle)));
	const float strength = ArrowsConfig::Values().WindDirectionRadiuses.at(size_t(m_CurrentWindLevel));
	m_CurrentWindDirection = way * strength;

	const float length = LongestNeedle * strength;
	if (m_CurrentWindLevel > 0) m_Dial->Return();
	else m_Dial->Leave();
	m_Needle->SetLocalAngles({0, 0, angle});
	m_Line->SetLocalPosition({-NeedleTail, 0, 0});
	m_Line->SetLocalScale({(NeedleTail + length) / NeedleLine, 1, 1});
	m_Tip->SetLocalPosition({length, 0, 0});

	Tweens::Kill(m_Cloud);
	const float side = way.x < 0 ? -1.f : 1.f;
	m_Cloud->SetLocalScale({side, 1, 1}); // its drawing looks to the right
	const float steepness = m_CurrentWindLevel > 0 ? glm::degrees(std::asin(way.y)) : 0, tilt = std::clamp(steepness, -MostTilt, MostTilt);
	m_Cloud->SetLocalAngles({0, 0, side * tilt});
	m_Gusts->SetLocalAngles({0, 0, steepness - tilt});
	MoveCloud({-side * FromMiddle.x * (way.y > 0 ? 1 : std::abs(way.x)), std::max(-way.y * FromMiddle.y, Lowest)});
	m_Face->Show(m_CurrentWindLevel > 0 ? "blows" : "inhales");
	ShowGusts(m_CurrentWindLevel);
}

// Beside the board or above it, and to its other side over the top: nobody shall aim through a cloud.
void WindController::MoveCloud(glm::vec2 place)
{
	const bool changesSide = m_Cloud->Position().x * place.x < 0;
	Tween::Move(m_Cloud, Axis::X, place.x, MoveTime).Ease(changesSide ? Ease::InOutSine : Ease::OutBack);
	if (!changesSide) return void(Tween::Move(m_Cloud, Axis::Y, place.y, MoveTime).Ease(Ease::OutBack));
	Tween::Move(m_Cloud, Axis::Y, AboveBoard, MoveTime / 2).Ease(Ease::OutSine);
	Tween::Move(m_Cloud, Axis::Y, place.y, MoveTime / 2).Ease(Ease::InSine).After(MoveTime / 2);
}

void WindController::ShowGusts(int count)
{
	const auto& gusts = m_Gusts->Children();
	for (int i = 0; i < int(gusts.size()); ++i) gusts[size_t(i)]->SetActive(i < count);
}

void WindController::Storm()
{
	m_Face->Show("storms");
	ShowGusts(int(m_Gusts->Children().size()));
	Tween::PunchScale(m_Cloud, {0.15f * m_Cloud->LocalScale().x, 0.15f, 0}, 0.5f, 2, 0.5f);
}

void WindController::Sulk() { m_Face->Show("sulks", SulkTime); }

}
