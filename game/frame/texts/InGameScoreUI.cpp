/*
 * Shows score and level, or a time in the level's place, and hides them behind certain views.
 * OnWake lays out the panels and registers with the flow manager; each later notice compares the
 * current view anew and lets the whole picture return or leave.
 */
#include "InGameScoreUI.h"
#include <Radaz.Flow/FlowManager.h>
#include <game/frame/flow/FlowConstants.h>
#include <game/frame/flow/TrovaparkCollectionView.h>

namespace RadazTrovapark
{

REGISTER(InGameScoreUI)

using Radaz::Flow::FlowManager;
using Radaz::UI::Components::Text::LocalizedTextUtility;

namespace
{

bool HidesTheScore(const Radaz::Flow::View* view)
{
	return view && (view->Key == FlowConstants::Views::START_GAME_VIEW || view->Key == FlowConstants::Views::GAME_OVER_VIEW || dynamic_cast<const TrovaparkCollectionView*>(view));
}

}

void InGameScoreUI::OnWake()
{
	m_ScorePanel->SetActive(m_ShowScore);
	m_LevelPanel->SetActive(m_ShowLevel);
	const bool hasBoth = m_ShowScore && m_ShowLevel;
	// A panel that stands alone takes the single anchor, whichever of the two it is.
	m_ScorePanel->SetPosition((hasBoth ? m_DualDisplayBotAnchor : m_SingleDisplayAnchor)->Position());
	m_LevelPanel->SetPosition((hasBoth ? m_DualDisplayTopAnchor : m_SingleDisplayAnchor)->Position());
	UpdateScore(0);
	UpdateLevel(1);
	// Without a flow manager the picture simply stays as it is.
	if (FlowManager::IsInstanceNull()) return;
	FlowManager::Instance().RegisterObserver(*this);
	// Set directly, for the view that is already open sends no notice.
	m_Picture->Owner().SetActive(!HidesTheScore(FlowManager::Instance().CurrentView()));
}

void InGameScoreUI::OnDestroy()
{
	Observer::OnDestroy();
	// The manager may be gone first when everything is torn down.
	if (!FlowManager::IsInstanceNull()) FlowManager::Instance().UnregisterObserver(*this);
}

void InGameScoreUI::UpdateScore(int value) { m_ScoreValue->SetNumber(value); }

void InGameScoreUI::UpdateLevel(int value) { ShowLevelText(fmt::format("{} {:02}", LocalizedTextUtility::GetLocalizedText("UI_LEVEL_TITLE", "LEVEL"), value)); }
void InGameScoreUI::UpdateTime(const std::string& text) { ShowLevelText(text); }

void InGameScoreUI::ShowLevelText(const std::string& text)
{
	// Kept even while the level is hidden, so that CurrentTime still answers.
	m_Level = text;
	if (m_ShowLevel) m_LevelValue->UpdateText(text);
}

void InGameScoreUI::OnNotify(Radaz::Patterns::Observer::ISubject& subject, const std::any&)
{
	if (FlowManager::IsInstanceNull() || &subject != &FlowManager::Instance()) return;
	if (!HidesTheScore(FlowManager::Instance().CurrentView())) m_Picture->Return();
	else if (m_Picture->Owner().IsActive()) m_Picture->Leave();
}

}
