#include "BestFlag.h"
#include <Radaz.Extensions/VectorExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>
#include <engine/core/Numbers.h>
#include <engine/core/Time.h>
#include <fmt/format.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(BestFlag)

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* VUDADOZAZE_HIGHEST_DEATH_POSITION = "VUDADOZAZE_HIGHEST_DEATH_POSITION";
constexpr const char* VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT = "VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT";

constexpr float FlagDepth = -0.3f;
constexpr float SpinTime = 0.5f;
constexpr glm::vec2 BesideKnight{-95, 150};
constexpr float Follows = 5; // how fast

}

void BestFlag::Init()
{
	const std::string saved = SaveManager::Instance().Load(VUDADOZAZE_HIGHEST_DEATH_POSITION, "");
	m_HighestDeathPosition = saved.empty() ? 0 : Radaz::Extensions::Vector3Extensions::Parse(saved).y;
	m_Knight = nullptr;
	m_Face->Rest();
	m_Visuals->SetActive(false);
	m_Visuals->SetLocalScale({SaveManager::Instance().Load(VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT, true) ? 1 : -1, 1, 1});
}

void BestFlag::OnTileSpawned(const PathTile& tile)
{
	const glm::vec2 place = PlaceOfTile(tile.place);
	if (!tile.isMainPath || m_HighestDeathPosition <= 0 || std::abs(place.y - m_HighestDeathPosition) > TILE_Y_SIZE / 2) return;
	Owner().SetPosition(WithDepth(place, FlagDepth));
	Owner().ShowHereAtOnce();
	m_Visuals->SetActive(true);
}

void BestFlag::Pass(SceneObject& knight)
{
	if (m_Knight || !m_Visuals->IsActive() || knight.Position().y < Owner().Position().y) return;
	m_Knight = &knight;
	m_Face->Show("happy");
	Tween::Turn(m_Visuals, {0, 360, 0}, SpinTime).Relative();
}

void BestFlag::OnFrame()
{
	if (!m_Knight) return;
	const glm::vec3 knight = m_Knight->DrawnMatrix()[3], place = Owner().Position();
	const glm::vec2 wanted = glm::vec2(knight) + BesideKnight;
	Owner().SetPosition({Blend(place.x, wanted.x, Follows * Time::Frame()), Blend(place.y, wanted.y, Follows * Time::Frame()), knight.z + 0.1f});
}

void BestFlag::OnPlayerFell(glm::vec3 lastValidPathLocation, bool isRight)
{
	m_Knight = nullptr;
	if (lastValidPathLocation.y <= m_HighestDeathPosition) return;
	auto& saves = SaveManager::Instance();
	saves.Save(VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT, isRight);
	saves.Save(VUDADOZAZE_HIGHEST_DEATH_POSITION, fmt::format("({:.2f}, {:.2f}, {:.2f})", lastValidPathLocation.x, lastValidPathLocation.y, lastValidPathLocation.z));
}

}
