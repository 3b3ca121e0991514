/*
 * Grows the tower downwards out of pooled sections and takes them back once they are empty. Each
 * physics step adds sections until the tower reaches far enough below the camera's anchor, then
 * clears blocks out of sight. When a block bursts, its event loosens the blocks above that height,
 * lets honey run below and wakes what hung over the gap. A new round needs ResetSpawner before
 * StartSpawning, as it rewinds the random numbers and the depth.
 */
#include "DovozOdevoSpawnController.h"
#include "ZovIrorConfig.h"
#include <engine/animation/Tween.h>
#include <engine/physics3d/Physics3D.h>
#include <game/frame/benchmark/Benchmark.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoSpawnController)

using GameEvents::GameEventDispatcher;
using Radaz::SeededRandom::Random;

namespace
{

constexpr int Turns = 6; // ways in which a section can stand
constexpr float AboveSight = 0.9f; // of the bee
constexpr float BelowSight = 2;    // what falls farther would bring down the whole tower where it bursts
constexpr float HoneyTime = 0.8f;
constexpr glm::vec3 Above{0.1f, 2.4f, 0.1f}; // of a gap, as high as can be seen

}

void DovozOdevoSpawnController::OnWake()
{
	GameEventDispatcher::AddEventHandler<DovozOdevoPieceDestroyedEvent>({this, &DovozOdevoSpawnController::OnPieceDestroyed});
	GameEventDispatcher::AddEventHandler<DovozOdevoSectionDeactivatedEvent>({this, &DovozOdevoSpawnController::OnSectionDeactivated});
	const int seed = ZovIrorConfig::Values().Seed;
	// A negative seed takes the numbers from the shared root; 0 and above give a fixed sequence.
	m_Random = seed < 0 ? Radaz::SeededRandom::Root::GetRandomInstance(*this) : std::make_shared<Random>(seed);
	// The pools stand in the same order as m_Sections, so one index serves both and is kept in
	// Active to find the way back.
	for (const auto& kind : m_Sections)
		m_SectionPool.emplace_back([this, kind]
		{
			auto* section = Copy(*kind, &Owner());
			section->Initialize(*m_Piece, m_Looks, m_LooksBelow, m_Honey);
			return section;
		});
}

void DovozOdevoSpawnController::ResetSpawner()
{
	// The loop below ends because each Despawn reports the section as empty, and
	// OnSectionDeactivated takes it off the list.
	m_Random->Reset(true);
	while (!m_ActiveSections.empty()) m_ActiveSections.back().section->Despawn();
	m_IsSpawning = false;
	m_Bottom = 0;
}

void DovozOdevoSpawnController::StartSpawning()
{
	m_IsSpawning = true;
	AttemptToSpawn();
}

void DovozOdevoSpawnController::OnPhysicsStep()
{
	AttemptToSpawn();
	const float bee = m_CameraAnchor->Position().y;
	// Clearing a section may empty it and erase its entry during the loop. Going from the back,
	// that moves just entries already dealt with.
	for (size_t i = m_ActiveSections.size(); i-- > 0;) m_ActiveSections[i].section->PutAwayOutside(bee - BelowSight, bee + AboveSight);
}

void DovozOdevoSpawnController::OnLateFrame() { for (const Active& active : m_ActiveSections) active.section->HideCovered(m_Camera->Position()); }

void DovozOdevoSpawnController::AttemptToSpawn()
{
	if (!m_IsSpawning) return;
	const auto& values = ZovIrorConfig::Values();
	// With the anchor at -3, a reach of 5 and the tower standing at 0, sections are added until
	// the bottom is at -8 or lower.
	const float reach = Benchmarking::Benchmark::IsLowEnd() ? values.LowEndSpawnOffset : values.HighEndSpawnOffset;
	while (m_CameraAnchor->Position().y - reach < Owner().Position().y + m_Bottom) SpawnSection();
}

void DovozOdevoSpawnController::SpawnSection()
{
	// Kind and turn are drawn in this order for each section; another draw in between would change
	// the tower that a seed gives.
	const size_t kind = size_t(m_Random->Range(0, int(m_Sections.size())));
	const int turn = m_Random->Range(0, Turns);
	auto* section = m_SectionPool[kind].Get();
	// A section's origin is its lower end, so the bottom moves down by its height before it is
	// placed.
	m_Bottom -= section->Height();
	section->Owner().SetLocalPosition({0, m_Bottom, 0});
	section->Owner().SetLocalAngles({0, 360 / Turns * turn, 0});
	section->Owner().SetActive(true);
	// It joins the list only afterwards, so that back() is still the section above it and an empty
	// list still marks the highest one.
	section->SpawnSection(m_ActiveSections.empty() ? nullptr : m_ActiveSections.back().section.Get(), turn);
	m_Floor->SetPosition(section->Owner().Position());
	section->ForEachOpen(m_ActiveSections.empty(), [this](const DovozOdevoPiece& piece) { LetHoneyRun(piece); });
	m_ActiveSections.push_back({section, kind});
}

void DovozOdevoSpawnController::LetHoneyRun(const DovozOdevoPiece& over)
{
	SceneObject* honey = m_Drips[m_NextDrips++ % m_Drips.size()];
	Tweens::Kill(honey);
	honey->SetParent(&over.Owner(), Keep::Local);
	honey->SetActive(true);
	const glm::vec3 size = honey->LocalScale();
	// The width is never changed and so gives the full height, even if an earlier drip was cut off
	// halfway through its growth.
	honey->SetLocalScale({size.x, size.x / 4, size.z});
	Tween::Scale(honey, Axis::Y, size.x, HoneyTime).Ease(Ease::OutBack);
}

void DovozOdevoSpawnController::OnPieceDestroyed(const DovozOdevoPieceDestroyedEvent& piece)
{
	// Loosening comes before the waking at the end, since EnablePhysics puts blocks to sleep.
	for (const Active& active : m_ActiveSections) active.section->EnablePhysics(piece.Position.y);
	static const uint32_t blocks = Layers::Mask({"PS_Cube"});
	// The event's position is just above the burst block's top. Half a height down is its inside,
	// and a full height further is the middle of the block below.
	const glm::vec3 inside = piece.Position - glm::vec3(0, HEX_HEIGHT / 2, 0);
	for (const Hit& below : Physics3D::LineCast(inside, inside - glm::vec3(0, HEX_HEIGHT, 0), {.layers = blocks, .most = 1})) LetHoneyRun(below.Object().Need<DovozOdevoPiece>());
	const glm::vec3 middle = piece.Position + glm::vec3(0, Above.y / 2, 0);
	for (const auto& above : Physics3D::OverlapBox(middle, Above, {1, 0, 0, 0}, {.layers = blocks})) above->Body()->Wake(); // they have just come loose, asleep in the air
}

void DovozOdevoSpawnController::OnSectionDeactivated(const DovozOdevoSectionDeactivatedEvent& emptied)
{
	const auto found = std::find_if(m_ActiveSections.begin(), m_ActiveSections.end(), [&](const Active& active) { return active.section == emptied.Section; });
	// A section that is no longer on the list is passed over, so it can't go back to its pool
	// twice.
	if (found == m_ActiveSections.end()) return;
	emptied.Section->Owner().SetActive(false);
	m_SectionPool[found->kind].Release(emptied.Section);
	m_ActiveSections.erase(found);
}

}
