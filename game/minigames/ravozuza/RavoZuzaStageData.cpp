/*
 * Reads a stage's drawing of signs and moves its piece between slab and picture. LoadPiece must
 * come first: it builds the piece and lays it hidden in the picture. ShowStage puts it on the
 * slide and marks its gap, PlaySequence flies it into that gap, and HideStage clears up at any
 * time. Whoever moves the piece ends a running flight first, as that would go on pulling at it.
 */
#include "RavoZuzaStageData.h"
#include "CellSheet.h"
#include "RavoZuzaLevelData.h"

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaStageData)

namespace
{

constexpr float HeightInSlab = 0.5f; // cells: the piece stands out
constexpr float GapRim = 0.22f;
const Color GapRimColor = Color::FromHex(0xFA41BD), GapColor = Color::FromHex(0xFFE3F3);
constexpr float FlightHeight = 0.9f, FlightSize = 1.0125f;
constexpr float FlightTime = 0.5f, GrowthTime = 0.35f, LandingTime = 0.35f, RestTime = 0.15f; // seconds

}

// Row 0 is the farthest, so y is counted from the last row. With corner (9, 12), a C in column 2
// of the middle one of three rows lies at (9 + 2, 12 + 3 - 1 - 1) = (11, 13).
std::vector<glm::ivec2> RavoZuzaStageData::CellsOf(std::string_view signs) const
{
	std::vector<glm::ivec2> cells;
	for (size_t row = 0; row < m_Cells.size(); ++row)
		for (size_t column = 0; column < m_Cells[row].size(); ++column)
			if (signs.find(m_Cells[row][column]) != std::string_view::npos) cells.push_back(m_Corner + glm::ivec2(column, m_Cells.size() - 1 - row));
	return cells;
}

void RavoZuzaStageData::LoadPiece(const RavoZuzaLevelData& level, const SceneObject& block)
{
	m_Level = &level.Owner();
	m_Material = block.Need<MeshRenderer>().SharedMaterial();
	m_PuzzlePiece = SceneObject::New("Piece", m_Level)->Add<RavoZuzaPuzzlePiece>();
	for (const glm::ivec2 cell : PieceCells())
	{
		const glm::ivec2 fromCentre = cell - PuzzleStart();
		// The colour comes from where the block belongs in the picture: with the centre at (3, 4),
		// the block to its right takes the letter at (4, 4).
		m_PuzzlePiece->AddPieceToList(fromCentre, level.ColorOf(m_PuzzleCenterPiece + fromCentre), block);
	}
	m_PuzzlePiece->Finish(*m_Material);
	HideStage();
}

void RavoZuzaStageData::ShowStage(SceneObject& slide)
{
	SceneObject& piece = m_PuzzlePiece->Owner();
	m_CompleteSequence.Kill();
	m_PuzzlePiece->ShowAllBlocks();
	m_PuzzlePiece->SetOutlineActive(true);
	piece.SetParent(&slide, Keep::Local);
	piece.SetLocalScale(1);
	// Local to the slide, so the piece goes along with it.
	piece.SetLocalPosition(PlaceOf(PuzzleStart(), HeightInSlab));
	piece.ShowHereAtOnce();
	piece.SetActive(true);

	if (m_CurrentPuzzlePieceClone) Destroy(m_CurrentPuzzlePieceClone);
	// The gap hangs below the level and stays in the picture while the slide moves.
	m_CurrentPuzzlePieceClone = SceneObject::New("Gap", m_Level);
	m_CurrentPuzzlePieceClone->SetLocalPosition(PlaceInPicture(m_PuzzleCenterPiece));
	NewCellSheet("Rim", *m_CurrentPuzzlePieceClone, m_PuzzlePiece->PieceBlocks(), GapRim, 0.02f, GapRimColor, *m_Material);
	// Higher than the rim and spreading less, so the rim shows all round it.
	NewCellSheet("Inside", *m_CurrentPuzzlePieceClone, m_PuzzlePiece->PieceBlocks(), 0.02f, 0.06f, GapColor, *m_Material);
}

void RavoZuzaStageData::HideStage()
{
	SceneObject& piece = m_PuzzlePiece->Owner();
	m_CompleteSequence.Kill();
	m_PuzzlePiece->ShowAllBlocks(); // a saw may have bitten one off
	m_PuzzlePiece->SetOutlineActive(false);
	piece.SetParent(m_Level, Keep::Local);
	piece.SetLocalScale(1);
	piece.SetLocalPosition(PlaceInPicture(m_PuzzleCenterPiece));
	piece.ShowHereAtOnce();
	// Before its flight has begun the piece stays out of sight, so the picture doesn't give it
	// away as filled.
	piece.SetActive(m_StageCompleted);
	if (m_CurrentPuzzlePieceClone) Destroy(m_CurrentPuzzlePieceClone);
	m_CurrentPuzzlePieceClone = nullptr;
}

void RavoZuzaStageData::PlaySequence(Callback<> onLanded, Callback<> onComplete)
{
	// Set at the start, so a HideStage in mid-flight still leaves the piece in the picture.
	m_StageCompleted = true;
	SceneObject& piece = m_PuzzlePiece->Owner();
	// Off the slide, but kept where it is seen, so the flight starts without a jump.
	piece.SetParent(m_Level, Keep::World);
	m_CompleteSequence.Kill();
	// onLanded comes after 0.5 + 0.35 + 0.35 = 1.2 seconds, onComplete 0.15 later, when the piece
	// is back at its normal size.
	m_CompleteSequence = Sequence(this)
		.Append(Tween::MoveLocal(&piece, PlaceInPicture(m_PuzzleCenterPiece) + glm::vec3(0, FlightHeight, 0), FlightTime))
		.Append(Tween::Scale(&piece, FlightSize, GrowthTime))
		.Append(Tween::MoveLocal(&piece, PlaceInPicture(m_PuzzleCenterPiece), LandingTime))
		.Call(std::move(onLanded))
		.Append(Tween::Scale(&piece, 1, RestTime))
		.Call(std::move(onComplete));
}

// The flight calls back into others and must not outlive the stage.
void RavoZuzaStageData::OnDestroy() { m_CompleteSequence.Kill(); }

}
