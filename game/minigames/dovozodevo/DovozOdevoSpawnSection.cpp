#include "DovozOdevoSpawnSection.h"
#include "DovozOdevoEvents.h"
#include "ZovIrorConfig.h"
#include <Radaz.Audio/AudioManager.h>

namespace RadazTrovapark::DovozOdevo
{

REGISTER(DovozOdevoSpawnSection)

namespace
{

constexpr float FromMiddleToMiddle = 0.286f;
constexpr int Sides = 6;

glm::vec3 PlaceOfColumn(size_t column)
{
	if (column == 0) return {0, 0, 0};
	const float angle = glm::radians(360.f / Sides * float(column - 1)), distance = FromMiddleToMiddle * (column > Sides ? 2.f : 1.f);
	return {std::sin(angle) * distance, 0, std::cos(angle) * distance};
}

}

float DovozOdevoSpawnSection::Height() const { return float(m_Columns.front().size()) * HEX_HEIGHT; }

void DovozOdevoSpawnSection::Initialize(const DovozOdevoPiece& piece, const std::vector<Ref<Mesh>>& looks, Burst* honey)
{
	for (size_t column = 0; column < m_Columns.size(); ++column)
		for (size_t layer = 0; layer < m_Columns[column].size(); ++layer)
		{
			if (m_Columns[column][layer] == '.') continue;
			const size_t look = size_t(m_Columns[column][layer] - '0');
			auto* made = Copy(piece, &Owner());
			made->Owner().SetLocalPosition(PlaceOfColumn(column) + glm::vec3(0, Height() - float(layer + 1) * HEX_HEIGHT, 0));
			made->Initialize(looks[look < looks.size() ? look : looks.size() / 2], honey, {this, &DovozOdevoSpawnSection::OnPieceDisabled});
			m_Pieces.emplace_back(made);
		}
}

void DovozOdevoSpawnSection::SpawnSection() { for (const auto& piece : m_Pieces) piece->ResetPiece(); }

void DovozOdevoSpawnSection::EnablePhysics(float height)
{
	if (Owner().Position().y + Height() <= height) return;
	for (const auto& piece : m_Pieces) if (piece->Owner().IsActive() && piece->ShouldEnablePhysics(height)) piece->EnablePhysics();
}

void DovozOdevoSpawnSection::OnPieceDisabled(DovozOdevoPiece&)
{
	Radaz::Audio::AudioManager::Instance().PlaySFX(m_TapSFX);
	TellIfEmpty();
}

void DovozOdevoSpawnSection::PutAwayOutside(float lowest, float highest)
{
	bool hasChanged = false;
	for (const auto& piece : m_Pieces)
	{
		const float height = piece->Owner().Position().y;
		if (!piece->Owner().IsActive() || (height > lowest && height < highest)) continue;
		piece->PutAway();
		hasChanged = true;
	}
	if (hasChanged) TellIfEmpty();
}

void DovozOdevoSpawnSection::Despawn()
{
	for (const auto& piece : m_Pieces) piece->PutAway();
	TellIfEmpty();
}

void DovozOdevoSpawnSection::TellIfEmpty()
{
	if (std::any_of(m_Pieces.begin(), m_Pieces.end(), [](const auto& piece) { return piece->Owner().IsActive(); })) return;
	DovozOdevoSectionDeactivatedEvent emptied;
	emptied.Section = this;
	GameEvents::GameEventDispatcher::DispatchEvent(emptied);
}

}
