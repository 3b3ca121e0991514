#include "RodeZererLevelController.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/Time.h>
#include <game/frame/cameras/SeenPlace.h>

namespace RadazTrovapark::RodeZerer
{

REGISTER(RodeZererLevelController)

using Radaz::Configurations::DynamicConfiguration;
using Radaz::Saving::SaveManager;

namespace
{

constexpr glm::vec3 NextLevelScale{0.5f, 0.5f, 1};
constexpr float AbovePicture = 750; // from its middle, in every window
constexpr std::array Depths{0.f, 100.f, -100.f}; // of the current level, the next one, and the one below

}

void RodeZererLevelController::OnWake()
{
	m_NodePool = NodePool([this] { return Copy(*m_NodePrefab, m_NodeParent); }, {}, [](RodeZererNode* node) { node->Owner().SetActive(true); },
		[this](RodeZererNode* node)
		{
			node->Owner().SetActive(false);
			node->Owner().SetParent(m_NodeParent, Keep::Local);
		});
}

void RodeZererLevelController::LoadLevels(glm::vec3 rightHand)
{
	m_CurrentConfigLevel = std::clamp(SaveManager::Instance().Load(SAVE_KEY_LEVEL, 0), 0, int(RodeZererLevelConfigs::Values().Levels.size()));
	GenerateLevel(m_Current, m_CurrentConfigLevel, rightHand + glm::vec3(0, JumpHeight, 0));
	GenerateNext();
	SeatGuests();
}

// Up to its ledge, the current level hides the next one.
void RodeZererLevelController::OnFrame() { m_Levels[After(m_Current)]->Owner().SetActive(SeenPlace(Current().LedgePosition()).y < AbovePicture); }

void RodeZererLevelController::SeatGuests() { m_Guests->SetParent(&Current().TopTile().Owner(), Keep::Local); }

void RodeZererLevelController::GoOn()
{
	const int listed = int(RodeZererLevelConfigs::Values().Levels.size());
	m_CurrentConfigLevel = std::min(m_CurrentConfigLevel + 1, listed);
	SaveManager::Instance().Save(SAVE_KEY_LEVEL, m_CurrentConfigLevel);
	m_Current = After(m_Current);
	GenerateNext();
}

// The last one below the ledge is seen, too. Its star, out of reach now, doesn't come back.
void RodeZererLevelController::ResetNodes()
{
	for (const auto& level : m_Levels) level->GoDark();
	Current().ResetNodes();
}

// It stands where the player will get to by then, so its place is worked out with the current one at its full size.
void RodeZererLevelController::GenerateNext()
{
	GenerateLevel(After(m_Current), m_CurrentConfigLevel + 1, Current().PlayerLandPosition() + glm::vec3(ArmLength / 2, JumpHeight, 0));
	m_Levels[After(m_Current)]->Owner().SetLocalScale(NextLevelScale);
	SetDepths();
}

void RodeZererLevelController::GenerateLevel(size_t level, int configLevel, glm::vec3 firstNode)
{
	RodeZererLevel& built = *m_Levels[level];
	built.ReleaseNodes(m_NodePool);
	built.Owner().SetActive(true);
	built.Owner().SetPosition(firstNode);
	built.Build(LevelPlan::Of(RodeZererLevelConfigs::Values(), configLevel, int(int64_t(Time::Source()->Seconds() * 1000))), m_ColorRamps[m_NextColors++ % m_ColorRamps.size()], m_NodePool);
}

void RodeZererLevelController::SetDepths()
{
	size_t level = m_Current;
	for (const float depth : Depths)
	{
		SceneObject& object = m_Levels[level]->Owner();
		object.SetPosition({glm::vec2(object.Position()), depth});
		level = After(level);
	}
}

}
