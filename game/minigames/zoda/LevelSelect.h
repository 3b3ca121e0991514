#pragma once
#include "LevelData.h"
#include <Radaz.Sprites/Tilemap.h>
#include <Radaz.UI.Components/UIButton.h>
#include <Radaz.UI.Scrollers/ScrollItemController.h>
#include <engine/text/TextMesh.h>
#include <game/frame/flow/TrovaparkCollectionView.h>

namespace RadazTrovapark::Zoda
{

// The card of a level, with a small picture of its board.
class LevelButton : public Radaz::UI::Components::UIButton
{
public:
	int LevelNumber = 0; // from 0, with the lessons

	void OnButtonFire() override;

protected:
	void OnWake() override;

private:
	void DrawBoard();

	Ref<Radaz::Sprites::Tilemap> m_Dots;
	Ref<Radaz::Sprites::Tile> m_Dot;
	Ref<TextMesh> m_Number;
	Ref<SceneObject> m_Done, m_Next; // marks of a level that lies behind the player, and of the current one

	FIELDS(LevelNumber, m_Dots, m_Dot, m_Number, m_Done, m_Next)
};

// A page of them.
class LevelSelectScrollDataItem : public Radaz::UI::Scrollers::ScrollDataItem
{
public:
	void Initialize(int groupNum, int numberOfLevels, const Callback<>& onButtonFired);

private:
	std::vector<Ref<LevelButton>> m_Buttons;

	FIELDS(m_Buttons)
};

class ZodaLevelSelectView : public TrovaparkCollectionView
{
public:
	static constexpr int NUM_OF_LEVEL_PER_PAGE = 6;
	static constexpr ParameterKey<Callback<>> PARAM_KEY_LEVEL_SELECT_CALLBACK{"ON_LEVEL_SELECTED"};

	void OnViewLoaded(const SharedParameters& parameters) override;

private:
	void LoadScroller();
	void OnLevelSelected();
	void Close();

	Ref<Radaz::UI::Scrollers::ScrollItemController> m_ScrollItemController;
	Ref<Radaz::UI::Scrollers::ScrollData> m_ScrollData;
	Ref<LevelSelectScrollDataItem> m_LevelPage;
	Ref<Radaz::UI::Components::UIButton> m_CloseButton;

	FIELDS(m_ScrollItemController, m_ScrollData, m_LevelPage, m_CloseButton)
};

}
