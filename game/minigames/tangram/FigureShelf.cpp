/*
 * Fills the shelf with small copies of the last figures, each built anew from its pieces with a
 * face on top, and with question marks from the current level on. Show clears and refills the
 * places and remembers the newest figure, which LetNewestHop then moves.
 */
#include "FigureShelf.h"
#include "FacePlace.h"
#include "Tones.h"
#include "TangramPuzzle.h"
#include <game/frame/motion/OwnTime.h>

namespace RadazTrovapark::Tangram
{

REGISTER(FigureShelf)

namespace
{

constexpr float FigureHeight = 78, FigureWidth = 84; // at most
constexpr float LargestScale = 0.25f;
constexpr int StillToCome = 1;

}

void FigureShelf::Show(const Figures& earlier, int currentLevel)
{
	// The last place is for the current level, unless the shelf isn't full yet: with 5 places,
	// level 8 shows 4 to 8, and level 2 shows 1 to 5.
	const int first = std::max(1, currentLevel + StillToCome - int(m_Places.size()));
	for (size_t i = 0; i < m_Places.size(); ++i)
	{
		SceneObject& place = *m_Places[i];
		while (!place.Children().empty()) DestroyNow(place.Children().back());
		const int level = first + int(i);
		// Counted from the end, as the newest is last: at level 8, figure 7 is end - 1. So earlier
		// must reach back as far as the first place.
		if (level >= currentLevel) Copy(*m_QuestionMark, &place);
		else Build(*(earlier.end() - (currentLevel - level)), level, place);
		if (level == currentLevel - 1) m_Newest = place.Children().back();
	}
}

void FigureShelf::LetNewestHop()
{
	if (m_Newest) Tween::PunchMove(m_Newest, {0, 26, 0}, 0.9f, 4, 0);
}

void FigureShelf::Build(const std::vector<Piece>& figure, int level, SceneObject& place)
{
	PieceCells cells;
	for (const Piece& piece : figure) cells.insert(cells.end(), piece.cells.begin(), piece.cells.end());
	const Extent extent(cells);
	const glm::vec2 size = glm::vec2(extent.Size()) * TangramPuzzle::CELL_SIZE;
	// The tightest limit wins: a figure 420 units wide and 300 high gets the least of 0.25, 0.2
	// and 0.26.
	const float scale = std::min({LargestScale, FigureWidth / size.x, FigureHeight / size.y});
	SceneObject* whole = SceneObject::New("Figure", &place);
	whole->SetLocalScale({scale, scale, 1});
	// Centred sideways, but raised by half its height, so that every figure stands with its lowest
	// row on the place's origin.
	const auto placeOf = [&](glm::vec2 square) { return glm::vec3((square - extent.Middle()) * TangramPuzzle::CELL_SIZE + glm::vec2(0, size.y / 2), 0); };
	const auto tones = TonesOf(level, figure);
	for (size_t i = 0; i < figure.size(); ++i)
	{
		auto* piece = Copy(*m_Piece, whole);
		piece->SwitchSprite(TangramPuzzlePiece::SpriteName(figure[i].type, std::to_string(figure[i].angle)));
		piece->SetColor(tones[i]);
		piece->Owner().SetLocalPosition(placeOf(Extent(figure[i].cells).Middle()));
		piece->Owner().SetLocalAngles({0, 0, float(figure[i].angle)});
	}
	const FacePlace face{Board(figure)};
	Mood* head = Copy(*m_Face, whole);
	head->Show("awake");
	LiveInOwnTime(head->Owner(), level);
	head->Owner().SetLocalPosition(placeOf(face.middle) - glm::vec3(0, 0, 1));
	head->Owner().SetLocalScale({face.scale * 1.15f, face.scale * 1.15f, 1});
}

}
