/*
 * Builds the pages of the level chooser and reports the choice. LoadScroller copies one page after
 * another, and each page numbers its own buttons and hides those past the last level. A pressed
 * button stores its number in ZodaView::CurrentLevelNumber; OnLevelSelected then runs the callback
 * that came with the view's parameters and closes the view.
 */
#include "LevelSelect.h"
#include "ZodaView.h"
#include <Radaz.Flow/FlowManager.h>

namespace RadazTrovapark::Zoda
{

REGISTER(LevelButton)
REGISTER(LevelSelectScrollDataItem)
REGISTER(ZodaLevelSelectView)

void LevelButton::OnWake()
{
	UIButton::OnWake();
	m_Number->text = std::to_string(ZodaView::DisplayLevelOf(LevelNumber) + 1);
	m_Done->SetActive(LevelNumber < *ZodaView::CurrentLevelNumber);
	m_Next->SetActive(LevelNumber == *ZodaView::CurrentLevelNumber);
	DrawBoard();
}

void LevelButton::DrawBoard()
{
	const Ref<LevelData> level = LevelData::Create<LevelData>();
	level->LoadLevel(fmt::format("Level_{}", LevelNumber + 1));
	for (int column = 0; column < Level::Columns; ++column)
		for (int row = 0; row < Level::Rows; ++row)
		{
			const auto state = size_t(level->GetState(column, row, Level::Rows));
			if (state >= level->Data().Colors.size()) continue;
			// The picture is turned upside down against the data: with 10 rows, row 0 goes to tile
			// row 9.
			const glm::ivec2 cell(column, Level::Rows - 1 - row);
			m_Dots->SetTile(cell, m_Dot);
			m_Dots->SetColor(cell, level->Data().Colors[state]);
		}
	Destroy(level);
}

void LevelButton::OnButtonFire()
{
	*ZodaView::CurrentLevelNumber = LevelNumber;
	UIButton::OnButtonFire();
}

void LevelSelectScrollDataItem::Initialize(int groupNum, int numberOfLevels, const Callback<>& onButtonFired)
{
	for (int i = 0; i < int(m_Buttons.size()); ++i)
	{
		LevelButton& button = *m_Buttons[size_t(i)];
		// With six buttons, the third one of page 2 gets 2 + 2 * 6 = 14. LoadScroller counts pages
		// by NUM_OF_LEVEL_PER_PAGE, so a page with fewer buttons than that would leave the last
		// levels without a card.
		button.LevelNumber = i + groupNum * int(m_Buttons.size());
		button.ButtonFiredResponse.Add(onButtonFired);
		button.Owner().SetActive(button.LevelNumber < numberOfLevels);
	}
}

void ZodaLevelSelectView::OnViewLoaded(const SharedParameters& parameters)
{
	TrovaparkCollectionView::OnViewLoaded(parameters);
	m_CloseButton->ButtonFiredResponse.Add(this, &ZodaLevelSelectView::Close);
	LoadScroller();
}

void ZodaLevelSelectView::LoadScroller()
{
	const int levels = *ZodaView::NumberOfLevels;
	for (int page = 0; page * NUM_OF_LEVEL_PER_PAGE < levels; ++page)
	{
		auto* item = Copy(*m_LevelPage, &m_ScrollData->Owner());
		item->Owner().SetName(fmt::format("Page{:03}", page)); // pages are sorted by name
		item->Initialize(page, levels, {this, &ZodaLevelSelectView::OnLevelSelected});
	}
	m_ScrollData->Initialization(true);
	m_ScrollItemController->ResetScrollController();
}

void ZodaLevelSelectView::OnLevelSelected()
{
	GetParameter(PARAM_KEY_LEVEL_SELECT_CALLBACK)();
	Close();
}

void ZodaLevelSelectView::Close() { Radaz::Flow::FlowManager::Instance().TriggerAction(FlowConstants::Actions::CLOSE); }

}
