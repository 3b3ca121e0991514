#pragma once
#include "DovozOdevoPiece.h"
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::DovozOdevo
{

// Some layers of the tower. The scene draws it column by column, each from its top down, in the numbers of the blocks' looks;
// a point is a gap. The first column is the middle one, the next six stand round it, six more may stand out as ledges:
//
//     <DovozOdevoSpawnSection m_Columns="0012 1123 .330 0011 2201 1133 0022 .4.."/>
class DovozOdevoSpawnSection : public Component
{
public:
	void Initialize(const DovozOdevoPiece& piece, const std::vector<Ref<Mesh>>& looks, const std::vector<Ref<Mesh>>& looksBelow, Burst* honey);
	void SpawnSection(const DovozOdevoSpawnSection* above, int turn); // whole again, turned by so many sides
	void EnablePhysics(float height);
	void PutAwayOutside(float lowest, float highest); // what has fallen out of the picture, or been left above it
	void Despawn();
	void ForEachOpen(bool isHighest, const std::function<void(const DovozOdevoPiece&)>& call) const; // nothing lies on them
	void HideCovered(glm::vec3 camera); // what the blocks around it hide needn't be drawn: a third of the tower

	float Height() const;

private:
	void OnPieceDisabled(DovozOdevoPiece& piece);
	void TellIfEmpty();
	bool Covers(size_t column, size_t layer) const;
	bool IsBelowAnother(size_t column, size_t layer) const;
	bool IsCovered(size_t column, size_t layer, glm::vec3 camera) const;

	std::vector<std::string> m_Columns;
	Ref<AudioClip> m_TapSFX; // for blocks, however they burst, one at a time

	std::vector<Ref<DovozOdevoPiece>> m_Pieces;
	std::vector<std::vector<DovozOdevoPiece*>> m_Grid; // the same by column and layer, with gaps
	Ref<const DovozOdevoSpawnSection> m_Above;
	int m_Turn = 0;

	FIELDS(m_Columns, m_TapSFX)
};

}
