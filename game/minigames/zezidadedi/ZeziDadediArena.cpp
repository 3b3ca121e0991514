/*
 * Sets up a disc: its mesh by skin, its place, and a challenger on a spawn point drawn by chance.
 * Place can be called again and again on the same disc, as it undoes what Hide, LeanTo and an
 * earlier rise have left. Rising and leaning move the look alone, so the owner stands at its final
 * place from the start.
 */
#include "ZeziDadediArena.h"
#include <engine/animation/Tween.h>
#include <engine/core/EnumNames.h>
#include <engine/core/GlobalRandom.h>
#include <engine/core/Resources.h>
#include <engine/core/Time.h>

namespace RadazTrovapark::ZeziDadedi
{

REGISTER(ZeziDadediArena)

namespace
{

constexpr glm::vec3 Below{0, -6, 0}; // where it comes from, out of the picture
constexpr float RiseTime = 1.1f;
constexpr float MostArenaLean = 2.5f;    // degrees for a weight at the edge
constexpr float LeanSpeed = 8;           // part of the way in a second

}

void ZeziDadediArena::SetupVisuals(Skins skin)
{
	m_Skin = skin;
	m_Disc->SetMesh(&Resources::Need<Mesh>(fmt::format("Shapes/zezidadedi/{}", EnumName(skin))));
}

void ZeziDadediArena::LeanTo(glm::vec3 weight) const
{
	// A weight of 0.6 along x gives -1.5 degrees about z.
	const glm::quat wanted = RotationFromAngles(glm::vec3(weight.z, 0, -weight.x) * MostArenaLean);
	// At 60 frames a second it goes 0.13 of the remaining way in a frame; the limit of 1 keeps a
	// long frame from overshooting.
	m_Look->SetLocalRotation(glm::slerp(m_Look->LocalRotation(), wanted, std::min(LeanSpeed * Time::Frame(), 1.f)));
}

void ZeziDadediArena::Place(glm::vec3 position, bool rises)
{
	// An unfinished rise would go on moving the look.
	Tweens::Kill(m_Look);
	Owner().SetPosition(position);
	Owner().ShowHereAtOnce();
	m_Look->SetActive(true);
	m_Look->SetLocalPosition({0, 0, 0});
	m_Look->SetLocalAngles({0, 0, 0});
	m_Challenger->StandAt(GetSpawnPositions(1).front());
	if (!rises) return;
	m_Look->SetLocalPosition(Below);
	Tween::MoveLocal(m_Look, {0, 0, 0}, RiseTime).Ease(Ease::OutBack);
	m_Challenger->PopUp(RiseTime);
}

void ZeziDadediArena::Hide()
{
	m_Look->SetActive(false);
	m_Challenger->Leave();
}

std::vector<glm::vec3> ZeziDadediArena::GetSpawnPositions(int nbPositions) const
{
	// Points are taken out of a copy, so none comes twice; nbPositions must not be more than there
	// are spawn points.
	auto points = m_SpawnPoints;
	std::vector<glm::vec3> positions;
	for (int i = 0; i < nbPositions; ++i)
	{
		const auto chosen = points.begin() + GlobalRandom::Range(0, int(points.size()));
		positions.push_back((*chosen)->Position());
		points.erase(chosen);
	}
	return positions;
}

}
