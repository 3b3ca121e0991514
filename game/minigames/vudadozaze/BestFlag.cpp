/*
 * Keeps the place of the highest fall in the saves and stands the flag there. Init reads the
 * place, and hides the flag when nothing is saved. OnPlayerFell only writes the saves, so the flag
 * itself moves at the next Init.
 */
#include "BestFlag.h"
#include "PathGrid.h"
#include <Radaz.Extensions/VectorExtensions.h>
#include <Radaz.Saving/SaveManager.h>
#include <fmt/format.h>

namespace RadazTrovapark::Vudadozaze
{

REGISTER(BestFlag)

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* VUDADOZAZE_HIGHEST_DEATH_POSITION = "VUDADOZAZE_HIGHEST_DEATH_POSITION";
constexpr const char* VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT = "VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT";

constexpr float FlagDepth = -0.001f;

}

void BestFlag::Init()
{
	const std::string saved = SaveManager::Instance().Load(VUDADOZAZE_HIGHEST_DEATH_POSITION, "");
	const glm::vec2 place = saved.empty() ? glm::vec2(0) : glm::vec2(Radaz::Extensions::Vector3Extensions::Parse(saved));
	m_HighestDeathPosition = place.y;
	// The saved z is not used: the depth is worked out again from x and y.
	Owner().SetPosition(WithDepth(place, FlagDepth));
	m_Visuals->SetActive(place != glm::vec2(0));
	m_Visuals->SetLocalScale({SaveManager::Instance().Load(VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT, true) ? 1 : -1, 1, 1});
}

void BestFlag::OnPlayerFell(glm::vec3 lastValidPathLocation, bool isRight)
{
	// A fall just as high keeps the older place.
	if (lastValidPathLocation.y <= m_HighestDeathPosition) return;
	auto& saves = SaveManager::Instance();
	saves.Save(VUDADOZAZE_HIGHEST_DEATH_POSITION_IS_RIGHT, isRight);
	saves.Save(VUDADOZAZE_HIGHEST_DEATH_POSITION, fmt::format("({:.2f}, {:.2f}, {:.2f})", lastValidPathLocation.x, lastValidPathLocation.y, lastValidPathLocation.z));
}

}
