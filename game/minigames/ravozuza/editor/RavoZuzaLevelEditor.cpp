/*
 * Joins the drawing board, the buttons and the level files. A touch becomes a cell, Use hands it
 * to the current mode's tool, which changes m_Level, and Show and ShowSaws paint the result from
 * there. Board, picture and palette share one tilemap, so one kind of cell coordinate serves all
 * three. OnFrame draws the buttons anew each time and acts on a press at once. Loading replaces
 * m_Level; saving writes it only when it has no fault.
 */
#include "RavoZuzaLevelEditor.h"
#include <Radaz.Flow/FlowManager.h>
#include <Radaz.Saving/SaveManager.h>
#include <engine/core/App.h>
#include <engine/core/EnumNames.h>
#include <engine/device/Window.h>
#include <engine/drawing/Mesh.h>
#include <engine/drawing/Picture.h>
#include <engine/files/FileAccess.h>
#include <engine/overlay/Overlay.h>
#include <game/frame/cameras/TouchPlace.h>
#include <game/minigames/ravozuza/RavoZuzaGameController.h>

namespace RadazTrovapark::RavoZuza
{

REGISTER(RavoZuzaLevelEditor)

using Radaz::Saving::SaveManager;

namespace
{

const Color EmptyColor = Color::FromHex(0xFFE9B4), NoPictureColor = Color::FromHex(0xFFFBEF), SlabColor = Color::FromHex(0x3FD0BC);
constexpr glm::ivec2 PictureCorner{RavoZuzaConstants::PUZZLE_COLUMN, RavoZuzaConstants::PUZZLE_ROW};
constexpr glm::ivec2 PaletteCorner{20, RavoZuzaConstants::PUZZLE_ROW}; // to the right of the picture
constexpr int PaletteColumns = 3;
constexpr float OfOtherStage = 0.8f, OfNoStage = 0.55f;                // of a block's size
constexpr float RowHeight = 0.042f;                                    // of the screen

// Fills rows of three: colour 4 is in column 1 of row 1, counted from the corner.
glm::ivec2 PaletteCell(size_t color) { return PaletteCorner + glm::ivec2(int(color) % PaletteColumns, int(color) / PaletteColumns); }

// The blocks that levels can name, by the colour of their tops: their sides are darker.
std::vector<BlockColor> FindColors()
{
	std::vector<BlockColor> colors;
	for (char letter = 'A'; letter <= 'Z'; ++letter)
	{
		const Mesh* block = Resources::Load<Mesh>(fmt::format("Shapes/ravozuza/Cell{}", letter));
		// The brightest colour is the one with the largest sum of red, green and blue.
		if (block) colors.push_back({letter, *std::ranges::max_element(block->Colors(), {}, [](const Color& color) { return color.r + color.g + color.b; })});
	}
	return colors;
}

}

void RavoZuzaLevelEditor::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkCollectionView::OnViewLoaded(parameters);
	m_Input->TouchBeginCallback.Add(this, &RavoZuzaLevelEditor::MouseDown);
	m_Input->TouchMovedCallback.Add(this, &RavoZuzaLevelEditor::MouseMoved);
	// Before LoadLevel, which paints the board and looks the colours up here.
	m_Colors = FindColors();
	m_CurrentLevel = RavoZuzaGameController::TemplateOf(SaveManager::Instance().Load(RavoZuzaGameController::LEVEL_SAVE_KEY, 0));
	LoadLevel();
}

// ---- the drawing board ----

glm::ivec2 RavoZuzaLevelEditor::TouchPositionToCell(const TouchEvent& touch) const { return m_Cells->CellAt(glm::vec3(RadazTrovapark::PlaceOf(touch), 0)); }

void RavoZuzaLevelEditor::MouseDown(TouchEvent touch)
{
	const glm::ivec2 cell = TouchPositionToCell(touch);
	// The colour is chosen before the tool is used, so that the stroke already has the new one.
	for (size_t i = 0; i < m_Colors.size(); ++i) if (PaletteCell(i) == cell) m_ActiveColor = m_Colors[i].letter;
	Use(cell, true);
	Show();
}

// A quick finger leaves out no cell on its way.
void RavoZuzaLevelEditor::MouseMoved(TouchEvent touch)
{
	// Copied, because Use moves m_LastCell on with each step.
	const glm::ivec2 from = m_LastCell, way = TouchPositionToCell(touch) - from;
	const int steps = std::max(std::abs(way.x), std::abs(way.y));
	// One step for each cell of the longer side: a way of (3, 1) visits (1, 0), (2, 1) and (3, 1).
	// If the finger is still in the same cell there are no steps, and nothing is divided by zero.
	for (int step = 1; step <= steps; ++step) Use(from + glm::ivec2(glm::round(glm::vec2(way) * float(step) / float(steps))), false);
	if (steps > 0) Show();
}

void RavoZuzaLevelEditor::Use(glm::ivec2 cell, bool isFirst)
{
	m_LastCell = cell;
	m_CurrentEditMode->tools[m_Tool].use({m_Level, m_CurrentStage, m_ActiveColor, cell, isFirst});
	// The saws are objects of their own, not tiles, so Show leaves them out. They are built anew
	// only here and after loading, as the other modes' tools don't change them.
	if (m_CurrentEditMode == &RavoZuzaObstacleEditMode) ShowSaws();
}

void RavoZuzaLevelEditor::Show()
{
	const auto paint = [this](glm::ivec2 cell, const Color& color, float size = 1)
	{
		// Tiles are made when a cell is first painted; after that only colour and size change.
		if (!m_Cells->HasTile(cell)) m_Cells->SetTile(cell, m_Cell);
		m_Cells->SetColor(cell, color);
		m_Cells->SetScale(cell, size);
	};
	const auto colorOf = [this](char letter)
	{
		const auto found = std::ranges::find(m_Colors, letter, &BlockColor::letter);
		return found == m_Colors.end() ? NoPictureColor : found->color;
	};
	const LevelSheet::Stage& stage = m_Level.stages.at(size_t(m_CurrentStage - 1));
	const glm::ivec2 centre = stage.centre.value_or(glm::ivec2(0));
	ForEachCell({RavoZuzaConstants::GRID_WIDTH, RavoZuzaConstants::GRID_HEIGHT}, [&](glm::ivec2 cell)
	{
		const char sign = m_Level.SignAt(m_CurrentStage, cell);
		paint(cell, sign == LevelSheet::Nothing ? EmptyColor : sign == '#' ? SlabColor : colorOf(m_Level.picture[cell - stage.start + centre].color));
	});
	ForEachCell(glm::ivec2(RavoZuzaConstants::PUZZLE_SIZE), [&](glm::ivec2 cell)
	{
		const auto [color, owner] = m_Level.picture[cell];
		// Blocks of the current stage and empty cells have full size, those of another stage 0.8
		// and those of none 0.55, so one sees what is still free.
		paint(PictureCorner + cell, colorOf(color), color == LevelSheet::Nothing || owner == m_CurrentStage ? 1 : owner ? OfOtherStage : OfNoStage);
	});
	for (size_t i = 0; i < m_Colors.size(); ++i) paint(PaletteCell(i), m_Colors[i].color, m_Colors[i].letter == m_ActiveColor ? 1 : OfNoStage);

	m_StartMark->SetPosition(m_Cells->PlaceOf(stage.start) + glm::vec3(0, 0, -1));
	m_CentreMark->SetActive(stage.centre.has_value());
	m_CentreMark->SetPosition(m_Cells->PlaceOf(PictureCorner + centre) + glm::vec3(0, 0, -1));
}

void RavoZuzaLevelEditor::ShowSaws()
{
	// All are replaced, since a stroke may have added, removed or redirected any of them.
	for (SceneObject* saw : m_Saws->Children()) Destroy(saw);
	for (const LevelSheet::Saw& saw : m_Level.saws)
	{
		auto* shown = Copy(Resources::Need<RavoZuzaObstacle>(fmt::format("Prefabs/ravozuza/{}", EnumName(saw.type))), m_Saws);
		shown->Owner().SetLocalPosition(PlaceOf(saw.place));
		shown->Travel(saw.way, saw.duration);
	}
}

// ---- buttons ----

void RavoZuzaLevelEditor::OnFrame()
{
	// The buttons are for debug builds, and only while the view is fully open.
	if (!App::IsDebugBuild() || State() != Radaz::Flow::ViewStateId::Opened) return;
	ShowModes();
	ShowTools();
	ShowLevels();
	const float height = float(Screen::Height()) * RowHeight;
	Overlay::Label({height / 4, 3 * height}, {Screen::Width(), height}, m_Message, {.fontSize = height * 0.4f});
}

bool RavoZuzaLevelEditor::ShowButton(int row, int column, int columns, const std::string& text, bool isChosen) const
{
	const glm::vec2 size(float(Screen::Width()) / float(columns), float(Screen::Height()) * RowHeight);
	// Columns share the width of the screen evenly, and two pixels are left free between buttons.
	// The text follows the smaller of the two limits, so that narrow buttons get smaller letters.
	return Overlay::Button(glm::vec2(column, row) * size, size - 2.f, isChosen ? "> " + text : text, std::min(size.y * 0.4f, size.x * 0.18f));
}

void RavoZuzaLevelEditor::ShowModes()
{
	constexpr std::array Modes{&RavoZuzaBreakableEditMode, &RavoZuzaObstacleEditMode, &RavoZuzaPuzzleEditMode};
	constexpr int Columns = int(Modes.size()) + LevelSheet::MostStages;
	int column = 0;
	for (const RavoZuzaEditMode* mode : Modes)
		if (ShowButton(0, column++, Columns, mode->name, mode == m_CurrentEditMode))
		{
			m_CurrentEditMode = mode;
			// The modes have different numbers of tools, so an index kept from the last mode could
			// lie past the end of this one's.
			m_Tool = 0;
		}
	for (int stage = 1; stage <= LevelSheet::MostStages; ++stage)
		if (ShowButton(0, column++, Columns, std::to_string(stage), stage == m_CurrentStage))
		{
			m_CurrentStage = stage;
			// The board shows one stage at a time, and block sizes in the picture depend on it,
			// too.
			Show();
		}
}

void RavoZuzaLevelEditor::ShowTools()
{
	const bool hasTexture = m_CurrentEditMode == &RavoZuzaPuzzleEditMode;
	const auto tools = m_CurrentEditMode->tools;
	// The picture mode needs three more columns: with its 5 tools there are 8, the file name in
	// column 5, From PNG in 6 and Clear in 7.
	const int columns = int(tools.size()) + 3 * hasTexture;
	for (size_t i = 0; i < tools.size(); ++i) if (ShowButton(1, int(i), columns, tools[i].name, i == m_Tool)) m_Tool = i;
	if (!hasTexture) return;
	const glm::vec2 size(float(Screen::Width()) / float(columns), float(Screen::Height()) * RowHeight);
	Overlay::TextField(size * glm::vec2(tools.size(), 1), size - 2.f, m_TextureFile, size.y * 0.4f);
	if (ShowButton(1, columns - 2, columns, "From PNG")) ColorFromFile();
	if (!ShowButton(1, columns - 1, columns, "Clear")) return;
	m_Level.ClearPuzzle();
	Show();
}

void RavoZuzaLevelEditor::ShowLevels()
{
	constexpr int Columns = 6, Levels = RavoZuzaGameController::MAX_LEVELS;
	ShowButton(2, 0, Columns, fmt::format("Level {}", m_CurrentLevel));
	// Adding Levels - 1 goes one back without a negative remainder: from 0 it comes to the last
	// level. Both buttons change only the number; the drawing stays until Load, so Save puts it
	// under the new number.
	if (ShowButton(2, 1, Columns, "-")) m_CurrentLevel = (m_CurrentLevel + Levels - 1) % Levels;
	if (ShowButton(2, 2, Columns, "+")) m_CurrentLevel = (m_CurrentLevel + 1) % Levels;
	if (ShowButton(2, 3, Columns, "Load")) LoadLevel();
	if (ShowButton(2, 4, Columns, "Save")) SaveCurrentLevel();
	// Leaves without writing the drawing: changes that were not saved before are not in the level
	// file.
	if (ShowButton(2, 5, Columns, "Play")) ExitMode();
}

// ---- levels ----

std::filesystem::path RavoZuzaLevelEditor::FileOf(int level)
{
	return (Window::IsHeadless() ? AppFolders::Get().persistent : AssetFiles::Roots().back()) / fmt::format("templates/ravozuza/Level_{}.xml", level);
}

void RavoZuzaLevelEditor::LoadLevel()
{
	// The sheet is a fresh one, so unsaved strokes are gone.
	m_Level = LevelSheet(Resources::Need<RavoZuzaLevelData>(fmt::format("Prefabs/ravozuza/Level_{}", m_CurrentLevel)));
	m_CurrentStage = 1;
	m_Message = fmt::format("Level {}: {}", m_CurrentLevel, m_Level.name);
	Show();
	ShowSaws();
}

void RavoZuzaLevelEditor::SaveCurrentLevel()
{
	m_Message = m_Level.Fault();
	// An incomplete level never reaches the file; the message says what it lacks.
	if (!m_Message.empty()) return;
	const auto file = FileOf(m_CurrentLevel);
	WriteContentFile(file, m_Level.Text());
	SaveManager::Instance().Save(RavoZuzaGameController::LEVEL_SAVE_KEY, m_CurrentLevel); // to play it, and to be here again when it is shown anew
	m_Message = "Saved: " + file.filename().string();
}

void RavoZuzaLevelEditor::ColorFromFile()
{
	try
	{
		// The file is read before any block is coloured, so if reading throws, the picture stays
		// as it was and the error becomes the message.
		ColorFromTexture(m_Level, Picture::Read(m_TextureFile), m_Colors);
		Show();
	}
	catch (const std::exception& error)
	{
		m_Message = error.what();
	}
}

void RavoZuzaLevelEditor::ExitMode()
{
	SaveManager::Instance().Save(RavoZuzaGameController::LEVEL_SAVE_KEY, m_CurrentLevel);
	Radaz::Flow::FlowManager::Instance().TriggerAction("GO_TO_RAVO_ZUZA");
}

}
