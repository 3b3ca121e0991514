/*
 * Builds a group of blocks from strings and answers for them as long as they stand: which are open
 * on top, which come loose, which can be left undrawn and when none is left. m_Pieces holds the
 * blocks alone, while m_Grid keeps their column and layer with null for gaps. Initialize fills
 * both once; SpawnSection then restores the blocks for each use. Bursting, clearing and despawning
 * lead to TellIfEmpty, whose event lets the owner take the section back.
 */
#include "DovozOdevoSpawnSection.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <Radaz.Audio/AudioManager.h>
#include <game/frame/audio/TrovaparkAudioManager.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoSpawnSection)

namespace
{

constexpr float FromMiddleToMiddle = 0.286f;
constexpr int Sides = 6;

const std::array Directions = []
{
	std::array<glm::vec3, Sides> directions;
	for (int side = 0; side < Sides; ++side) directions[size_t(side)] = RotationFromAngles({0, 360 / Sides * side, 0}) * glm::vec3(0, 0, 1);
	return directions;
}();

glm::vec3 PlaceOfColumn(size_t column)
{
	if (column == 0) return {0, 0, 0};
	// Columns 1 to 6 stand one step out, and those from 7 on two steps out in the same directions:
	// column 8 is at 60 degrees, 0.572 from the middle.
	return Directions[(column - 1) % Sides] * (FromMiddleToMiddle * (column > Sides ? 2.f : 1.f));
}

// Which column stands on that side of one of the seven; none: it is open there, but for a ledge.
std::optional<size_t> Neighbour(size_t column, size_t side)
{
	if (column == 0) return side + 1;
	// The side is counted from the column's own outward direction: 3 looks back to the middle, 2
	// and 4 to the neighbours in the ring, the rest outwards. For column 1, side 2 gives column 2
	// and side 4 gives column 6.
	const size_t own = column - 1, turn = (side + Sides - own) % Sides;
	if (turn == 3) return 0;
	if (turn == 2) return (own + 1) % Sides + 1;
	if (turn == 4) return (own + Sides - 1) % Sides + 1;
	return {};
}

}

float DovozOdevoSpawnSection::Height() const { return float(m_Columns.front().size()) * HEX_HEIGHT; }

void DovozOdevoSpawnSection::Initialize(const DovozOdevoPiece& piece, const std::vector<Ref<Mesh>>& looks, const std::vector<Ref<Mesh>>& looksBelow, Burst* honey)
{
	// Each column gets as many places as the first has characters, so the strings have to be
	// equally long.
	m_Grid.assign(m_Columns.size(), std::vector<DovozOdevoPiece*>(m_Columns.front().size()));
	for (size_t column = 0; column < m_Columns.size(); ++column)
		for (size_t layer = 0; layer < m_Columns[column].size(); ++layer)
		{
			if (m_Columns[column][layer] == '.') continue;
			// A number without a look of its own gets the middle one: with 5 looks, 7 becomes look
			// 2.
			const size_t number = size_t(m_Columns[column][layer] - '0'), look = number < looks.size() ? number : looks.size() / 2;
			auto* made = Copy(piece, &Owner());
			// Layer 0 is the top one: of four layers it lies three block heights up, and layer 3
			// lies at 0.
			made->Owner().SetLocalPosition(PlaceOfColumn(column) + glm::vec3(0, Height() - float(layer + 1) * HEX_HEIGHT, 0));
			made->Initialize(looks[look], looksBelow.at(look), honey, {this, &DovozOdevoSpawnSection::OnPieceDisabled});
			m_Pieces.emplace_back(made);
			m_Grid[column][layer] = made;
		}
}

void DovozOdevoSpawnSection::SpawnSection(const DovozOdevoSpawnSection* above, int turn)
{
	m_Above = above;
	m_Turn = turn;
	for (const auto& piece : m_Pieces) piece->ResetPiece();
}

void DovozOdevoSpawnSection::ForEachOpen(bool isHighest, const std::function<void(const DovozOdevoPiece&)>& call) const
{
	// This goes by the plan, not by what still stands. In ".330" layer 1 is open because of the
	// gap over it; a block in layer 0 counts in the highest section or on a ledge.
	for (size_t column = 0; column < m_Grid.size(); ++column)
		for (size_t layer = 0; layer < m_Grid[column].size(); ++layer)
			if (m_Grid[column][layer] && (layer == 0 ? isHighest || column > Sides : !m_Grid[column][layer - 1])) call(*m_Grid[column][layer]);
}

void DovozOdevoSpawnSection::EnablePhysics(float height)
{
	// A section that ends at or below this height has nothing to loosen.
	if (Owner().Position().y + Height() <= height) return;
	for (const auto& piece : m_Pieces) if (piece->Owner().IsActive() && piece->ShouldEnablePhysics(height)) piece->EnablePhysics();
}

void DovozOdevoSpawnSection::OnPieceDisabled(DovozOdevoPiece&)
{
	if (TrovaparkAudioManager::Instance().CanPlaySFX({m_TapSFX}, 1)) Radaz::Audio::AudioManager::Instance().PlaySFX(m_TapSFX);
	TellIfEmpty();
}

void DovozOdevoSpawnSection::PutAwayOutside(float lowest, float highest)
{
	bool hasChanged = false;
	for (const auto& piece : m_Pieces)
	{
		const float height = piece->Owner().Position().y;
		// Above the picture any block goes, but below it just those that have left their place:
		// the others are the tower still to come.
		if (!piece->Owner().IsActive() || !(height > highest || (height < lowest && !piece->IsInPlace()))) continue;
		piece->PutAway();
		hasChanged = true;
	}
	// Asked after the loop, because the answer may send the whole section back to its pool.
	if (hasChanged) TellIfEmpty();
}

void DovozOdevoSpawnSection::Despawn()
{
	for (const auto& piece : m_Pieces) piece->PutAway();
	TellIfEmpty();
}

void DovozOdevoSpawnSection::HideCovered(glm::vec3 camera)
{
	// In the section's own space its turn is already undone, so the columns' fixed directions can
	// be used as they are.
	const glm::vec3 from = Owner().ToLocal(camera);
	for (size_t column = 0; column < m_Grid.size(); ++column)
		for (size_t layer = 0; layer < m_Grid[column].size(); ++layer)
		{
			auto* piece = m_Grid[column][layer];
			if (!piece || !piece->Owner().IsActive()) continue;
			// A block that has left its place is drawn in any case, for the grid no longer tells
			// what is around it.
			const bool isBelow = piece->IsInPlace() && IsBelowAnother(column, layer);
			piece->Show(!isBelow || !IsCovered(column, layer, from), isBelow);
		}
}

bool DovozOdevoSpawnSection::Covers(size_t column, size_t layer) const { return m_Grid[column][layer] && m_Grid[column][layer]->IsInPlace(); }

bool DovozOdevoSpawnSection::IsBelowAnother(size_t column, size_t layer) const
{
	if (layer > 0) return Covers(column, layer - 1);
	if (!m_Above || !m_Above->Owner().IsActive() || m_Above->Owner().Position().y < Owner().Position().y) return false; // it may have been used again, further down
	const size_t ring = column > Sides ? Sides : 0;
	// The two sections may be turned differently, so the column is found by its direction in the
	// world. With this one turned by 1 and the upper one by 3, column 2 lies under column 6, and
	// ledge 8 under ledge 12. Adding Sides keeps the difference from going below zero.
	const size_t there = column == 0 ? 0 : ring + (column - 1 - ring + size_t(m_Turn - m_Above->m_Turn + Sides)) % Sides + 1;
	// The upper section may have fewer ledges. What counts is its lowest layer.
	return there < m_Above->m_Grid.size() && m_Above->Covers(there, m_Above->m_Grid[there].size() - 1);
}

bool DovozOdevoSpawnSection::IsCovered(size_t column, size_t layer, glm::vec3 camera) const
{
	if (column > Sides) return false;
	const glm::vec3 toCamera = camera - PlaceOfColumn(column);
	for (size_t side = 0; side < Sides; ++side)
	{
		// A side lies half a step, 0.143, from the column's middle; the camera sees it only from
		// beyond that plane. The directions are level, so the camera's height doesn't matter.
		if (glm::dot(toCamera, Directions[side]) < FromMiddleToMiddle / 2) continue; // it looks away
		const auto neighbour = Neighbour(column, side);
		// One side that faces the camera with no block in place before it is enough to show the
		// block.
		if (!neighbour || !Covers(*neighbour, layer)) return false;
	}
	return true;
}

void DovozOdevoSpawnSection::TellIfEmpty()
{
	if (std::any_of(m_Pieces.begin(), m_Pieces.end(), [](const auto& piece) { return piece->Owner().IsActive(); })) return;
	DovozOdevoSectionDeactivatedEvent emptied;
	emptied.Section = this;
	GameEvents::GameEventDispatcher::DispatchEvent(emptied);
}

}
