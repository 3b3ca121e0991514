#include "FigureShelf.h"
#include "FacePlace.h"
#include "Tones.h"
#include "TangramPuzzle.h"

namespace RadazTrovapark::Tangram
{

REGISTER(FigureShelf)

namespace
{

constexpr float FigureHeight = 66, FigureWidth = 90; // at most
constexpr float LargestScale = 0.17f;
constexpr int StillToCome = 2;
constexpr int Others = 1000; // beginners see figures that somebody else has made

}

void FigureShelf::Show(const TangramGenerator& generator, int currentLevel)
{
	const int count = int(m_Places.size());
	for (int i = 0; i < count; ++i)
	{
		SceneObject& place = *m_Places[size_t(i)];
		for (SceneObject* child : place.Children()) Destroy(child);
		const int level = currentLevel - count + StillToCome + i;
		if (level >= currentLevel) Copy(*m_QuestionMark, &place);
		else Build(generator.GenerateLevel(level > 0 ? level : Others + level), level, place);
	}
}

void FigureShelf::Build(const std::vector<Piece>& figure, int level, SceneObject& place)
{
	PieceCells cells;
	for (const Piece& piece : figure) cells.insert(cells.end(), piece.cells.begin(), piece.cells.end());
	const Extent extent(cells);
	const glm::vec2 size = glm::vec2(extent.Size()) * TangramPuzzle::CELL_SIZE;
	const float scale = std::min({LargestScale, FigureWidth / size.x, FigureHeight / size.y});
	SceneObject* whole = SceneObject::New("Figure", &place);
	whole->SetLocalScale({scale, scale, 1});
	const auto placeOf = [&](glm::vec2 square) { return glm::vec3((square - extent.Middle()) * TangramPuzzle::CELL_SIZE + glm::vec2(0, size.y / 2), 0); };
	for (size_t i = 0; i < figure.size(); ++i)
	{
		auto* piece = Copy(*m_Piece, whole);
		piece->SwitchSprite(TangramPuzzlePiece::SpriteName(figure[i].type, std::to_string(figure[i].angle)));
		piece->SetColor(ToneOf(level, i));
		piece->Owner().SetLocalPosition(placeOf(Extent(figure[i].cells).Middle()));
		piece->Owner().SetLocalAngles({0, 0, float(figure[i].angle)});
	}
	const FacePlace face{Board(figure)};
	SceneObject* head = Copy(*m_Face, whole);
	head->SetLocalPosition(placeOf(face.middle) - glm::vec3(0, 0, 1));
	head->SetLocalScale({face.scale * 1.15f, face.scale * 1.15f, 1});
}

}
