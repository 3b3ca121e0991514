/*
 * Shows each piece by its own random draw, so that the shares are averages, and counts down to an
 * object's destruction.
 */
#include "RandomizedDecoration.h"
#include <engine/core/SceneObject.h>
#include <engine/core/Time.h>

REGISTER(RandomizedDecoration)
REGISTER(DestroyAfterDelay)

namespace
{

RandomGenerator s_Random; // its own: levels depend on the app's

void ShowSome(const std::vector<Ref<SceneObject>>& pieces, float share)
{
	for (const auto& piece : pieces) piece->SetActive(s_Random.Value() <= share);
}

}

void RandomizedDecoration::OnEnable()
{
	for (const IceGroup& group : m_IceGroups) ShowSome(group.m_IcePieces, 0.5f);
	ShowSome(m_TunnelBands, 0.25f);
}

void DestroyAfterDelay::OnFrame()
{
	// Also keeps Destroy from being called again once the time is up.
	if (m_DestroyTime <= 0) return;
	m_DestroyTime -= Time::Frame();
	if (m_DestroyTime <= 0) Destroy(&Owner());
}
