/*
 * Shows one reusable block of the slab through its life: it pops up in its cell, changes mesh as
 * saws come near, and at last flies off or crumbles. Both ends shrink it and switch the object
 * off, and Initialize undoes what they left.
 */
#include "RavoZuzaBlock.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaBlock)

namespace
{

constexpr float AppearanceTime = 0.25f, AwayTime = 0.4f, CrumbleTime = 0.25f; // seconds
constexpr float AwayWidth = 4, AwayHeight = 5;      // cells

// About one in five is paler, so that the slab looks like one that was put together.
bool IsPale(glm::ivec2 cell) { return (cell.x * 7 + cell.y * 11 + cell.x * cell.y) % 5 == 0; }

}

void RavoZuzaBlock::Initialize(glm::ivec2 cell, bool touchesRoot, float delay)
{
	m_GridCoordinates = cell;
	m_TouchesRoot = touchesRoot;
	m_IsDoomed = false;
	// Stops a flight or crumbling still under way, whose completion would switch the block off
	// again in its new cell.
	Tweens::Kill(&Owner());
	Owner().SetLocalPosition(PlaceOf(cell));
	Owner().SetLocalAngles({0, 0, 0});
	Owner().SetLocalScale(0.01f);
	Owner().ShowHereAtOnce();
	Owner().SetActive(true);
	ChangeMeshToRegular();
	Tween::Scale(&Owner(), 1, AppearanceTime).Ease(Ease::OutBack).After(delay);
}

void RavoZuzaBlock::Show(Mesh& mesh)
{
	if (!m_MeshFilter) m_MeshFilter = &Need<MeshFilter>();
	// Just the standard mesh has a pale twin; the warning looks the same on pale cells.
	Mesh* shown = &mesh == m_StandardBreakableMesh && IsPale(m_GridCoordinates) ? m_PaleMesh.Get() : &mesh;
	if (m_MeshFilter->SharedMesh() != shown) m_MeshFilter->SetMesh(shown);
}

void RavoZuzaBlock::FlyOff(glm::vec2 way)
{
	Tweens::Kill(&Owner());
	// For a way of (1, 0) the block ends 4 cells to the right and 5 up.
	const glm::vec3 top = Owner().LocalPosition() + PlaceOf(way * AwayWidth, AwayHeight);
	Tween::MoveLocal(&Owner(), top, AwayTime);
	Tween::Turn(&Owner(), {170, 60, 90}, AwayTime);
	Tween::Scale(&Owner(), 0.01f, AwayTime).Ease(Ease::InQuad).OnComplete(this, [this] { Owner().SetActive(false); });
}

void RavoZuzaBlock::Crumble()
{
	Tweens::Kill(&Owner());
	Tween::MoveLocal(&Owner(), Axis::Y, -0.6f, CrumbleTime).Ease(Ease::InQuad);
	Tween::Turn(&Owner(), {50, 20, 35}, CrumbleTime);
	Tween::Scale(&Owner(), 0.01f, CrumbleTime).Ease(Ease::InBack).OnComplete(this, [this] { Owner().SetActive(false); });
}

}
