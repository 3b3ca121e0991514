/*
 * Marks where the last run ended. Reset loads that piece's number and hides the stone,
 * PlacePrevTombstone sets it up once the cave gets there, and Test shrinks it when the ball comes
 * near. PlaceDeathTombstone saves the new number and moves the stone to it.
 */
#include "TombstoneController.h"
#include "Obstacle.h"
#include <Radaz.Saving/SaveManager.h>
#include <engine/animation/Tween.h>

namespace RadazTrovapark::VazeReziz
{

REGISTER(TombstoneController)

using Radaz::Saving::SaveManager;

namespace
{

constexpr const char* SAVE_KEY_TOMBSTONE_DISTANCE = "VeviDuzadTombstoneDistance";
constexpr float Reach = 1.2f;

}

void TombstoneController::Reset()
{
	m_PrevDistance = SaveManager::Instance().Load(SAVE_KEY_TOMBSTONE_DISTANCE, m_PrevDistance);
	m_IsSpawned = m_IsFadedOut = false;
	Tweens::Kill(&Owner());
	m_Face->Rest();
	Owner().SetLocalScale(0);
}

void TombstoneController::PlacePrevTombstone(const Obstacle& obstacle)
{
	// Below 0 there is no earlier run to mark. With 40 saved, piece 41 would do as well if 40 was
	// never offered.
	if (m_IsSpawned || m_PrevDistance < 0 || obstacle.Number < m_PrevDistance) return;
	m_IsSpawned = true;
	PutOn(obstacle);
	Owner().SetLocalScale(1);
}

void TombstoneController::PlaceDeathTombstone(const Obstacle& obstacle)
{
	m_PrevDistance = obstacle.Number;
	SaveManager::Instance().Save(SAVE_KEY_TOMBSTONE_DISTANCE, m_PrevDistance);
	m_IsSpawned = true; // the cave grows on for a moment
	PutOn(obstacle);
	m_Face->Show("tombstone-awake");
	Tween::Appear(&Owner(), 1, 0.4f).After(0.7f); // when he has almost faded
}

void TombstoneController::PutOn(const Obstacle& obstacle)
{
	// A shrinking begun by Test would otherwise go on and hide the stone in its new place.
	Tweens::Kill(&Owner());
	Owner().SetPosition(obstacle.Bottom().Owner().Position() + glm::vec3(0, 0.1f, 0.05f));
	Owner().ShowHereAtOnce();
}

void TombstoneController::Test(glm::vec2 ball)
{
	if (!m_IsSpawned || m_IsFadedOut || glm::distance(ball, glm::vec2(Owner().Position())) > Reach) return;
	m_IsFadedOut = true;
	Tween::Scale(&Owner(), 0, 0.25f).Ease(Ease::InBack);
}

}
