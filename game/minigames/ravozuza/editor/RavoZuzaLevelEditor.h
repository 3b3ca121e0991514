#pragma once
#include "RavoZuzaEditMode.h"
#include <Radaz.Sprites/Tilemap.h>
#include <game/frame/flow/TrovaparkCollectionView.h>
#include <game/frame/turning/DiveruVivarGameplayButton.h>

namespace RadazTrovapark::RavoZuza
{

// For developers: levels are drawn with a finger. The Tab key leads here from the game, Play back to it. Saved levels go to
// the game's templates; a run without a window leaves these alone and puts them among its own files.
class RavoZuzaLevelEditor : public TrovaparkCollectionView
{
public:
	void OnViewLoaded(const SharedParameters& parameters) override;

	static std::filesystem::path FileOf(int level);

protected:
	void OnFrame() override;

private:
	using TouchEvent = DiveruVivar::DiveruVivarGameplayButton::TouchEvent;
	void MouseDown(TouchEvent touch);
	void MouseMoved(TouchEvent touch);
	glm::ivec2 TouchPositionToCell(const TouchEvent& touch) const;
	void Use(glm::ivec2 cell, bool isFirst);
	void Show();
	void ShowSaws();

	bool ShowButton(int row, int column, int columns, const std::string& text, bool isChosen = false) const;
	void ShowModes();
	void ShowTools();
	void ShowLevels();

	void LoadLevel();
	void SaveCurrentLevel();
	void ColorFromFile();
	void ExitMode();

	Ref<Radaz::Sprites::Tilemap> m_Cells;
	Ref<Radaz::Sprites::Tile> m_Cell;
	Ref<DiveruVivar::DiveruVivarGameplayButton> m_Input;
	Ref<SceneObject> m_Saws;                      // parent of those that are shown
	Ref<SceneObject> m_StartMark, m_CentreMark;

	LevelSheet m_Level;
	int m_CurrentLevel = 0, m_CurrentStage = 1;
	const RavoZuzaEditMode* m_CurrentEditMode = &RavoZuzaBreakableEditMode;
	size_t m_Tool = 0;
	std::vector<BlockColor> m_Colors;
	char m_ActiveColor = 'A';
	glm::ivec2 m_LastCell{0};
	std::string m_TextureFile, m_Message;

	FIELDS(m_Cells, m_Cell, m_Input, m_Saws, m_StartMark, m_CentreMark)
};

}
