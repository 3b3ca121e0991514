#pragma once
#include "Piece.h"
#include "TangramConfig.h"

namespace RadazTrovapark::Tangram
{

// Invents the figures: piece by piece is laid where it fills half squares or lies snugly at the figure's border. All
// chance comes from the engine's generator, seeded with the level, so a level is always the same figure.
class TangramGenerator
{
public:
	static constexpr int MostPieces = 10; // as many as there are pots

	explicit TangramGenerator(const TangramConfigData& configs) : m_Configs(configs) {}

	std::vector<Piece> GenerateLevel(int level) const;              // leaves the engine's generator as it was
	std::vector<Piece> GeneratePuzzle(int nbOfPiecesToPlace) const; // at least 1

private:
	int PieceCount(int level) const;

	TangramConfigData m_Configs;
};

}
