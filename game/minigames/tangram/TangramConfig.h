#pragma once
#include <Radaz.Configurations/RecordConfiguration.h>

namespace RadazTrovapark::Tangram
{

struct LevelRange
{
	int LevelMin = 0, LevelMax = 0;
	int NbPiecesMin = 0, NbPiecesMax = 0;

	FIELDS(LevelMin, LevelMax, NbPiecesMin, NbPiecesMax)
};

struct TangramConfigData
{
	int Seed = 0; // of level 0
	int MaximumNbPieces = 0, MinimumEndlessNbPieces = 0; // beyond the ranges
	int LevelRangesHighestLevelNb = 0;
	// How compact the figures are: chances of the placement that fills the most half squares, and of the second best;
	// and the same for the one that has the longest border in common with the figure.
	float ChanceToChooseHighestCellCompletion = 0, ChanceToChooseSecondHighestCellCompletion = 0;
	float ChanceToChooseHighestEdgeCompletion = 0, ChanceToChooseSecondHighestEdgeCompletion = 0;
	std::vector<LevelRange> LevelRanges;

	FIELDS(Seed, MaximumNbPieces, MinimumEndlessNbPieces, LevelRangesHighestLevelNb, ChanceToChooseHighestCellCompletion, ChanceToChooseSecondHighestCellCompletion,
		ChanceToChooseHighestEdgeCompletion, ChanceToChooseSecondHighestEdgeCompletion, LevelRanges)
};

// assets/Configs/TangramConfig.json
class TangramConfig : public Radaz::Configurations::RecordConfiguration<TangramConfig, TangramConfigData>
{
public:
	std::string Key() const override { return "TangramConfig"; }
};

}
