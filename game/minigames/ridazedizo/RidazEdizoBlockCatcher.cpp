/*
 * Catches a cube that touches a waiting cell and moves it in. Wait arms the cell, OnTriggerEnter
 * takes one cube and reports it caught, and the end of the turn reports it placed.
 */
#include "RidazEdizoBlockCatcher.h"
#include <engine/animation/Tween.h>

namespace RadazTrovapark::RidazEdizo
{

REGISTER(RidazEdizoBlockCatcher)

void RidazEdizoBlockCatcher::ResetCatcher()
{
	m_Cube = nullptr;
	Owner().SetActive(false);
}

void RidazEdizoBlockCatcher::Wait(glm::ivec2 position, const Color& color, glm::vec3 place)
{
	m_Position = position;
	m_BlockColor = color;
	Owner().SetName(fmt::format("Block Catcher ({}.{})", position.x, position.y));
	Owner().SetLocalPosition(place);
	Owner().SetActive(true);
	m_Collider->SetEnabled(true);
}

void RidazEdizoBlockCatcher::OnTriggerEnter(Collider& other)
{
	auto* cube = other.Owner().Get<RidazEdizoCube>();
	if (!cube || !IsInUse() || cube->IsPlaced()) return; // several may come in one step
	// From here on IsInUse is false, so a second cube in the same step is turned away.
	m_Collider->SetEnabled(false);
	m_Cube = cube;
	// Marks the cube as placed, so a neighbouring cell refuses it.
	cube->PlacedInGrid();
	Tween::Move(&cube->Owner(), Owner().Position(), PLACE_CUBE_TIME).Ease(Ease::InQuad);
	Tween::Turn(&cube->Owner(), {0, 0, 0}, PLACE_CUBE_TIME).Ease(Ease::InQuad).OnComplete(this, &RidazEdizoBlockCatcher::OnCubeArrived);
	OnCubeCaught(*this);
}

}
