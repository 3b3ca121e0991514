#pragma once
#include <Radaz.Patterns/Observer/Observer.h>
#include <Radaz.UI.Components.Text/LocalizedText.h>
#include <game/frame/stage/ScoreText.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark
{

// The score of the round, at the upper edge; or the level, or both. It steps aside while another screen lies on the game.
//
//     <copy of="Prefabs/frame/Score" id="score"/>                  m_Score->UpdateScore(120);
//     <copy of="Prefabs/frame/Score" id="score"><InGameScoreUI m_ShowLevel="true"/></copy>
class InGameScoreUI : public Radaz::Patterns::Observer::Observer
{
public:
	int Score() const { return m_ScoreValue->Number(); }
	void UpdateScore(int value);
	void UpdateLevel(int value);
	void UpdateTime(const std::string& text); // in the place of the level
	const std::string& CurrentTime() const { return m_Level; }

	void OnNotify(Radaz::Patterns::Observer::ISubject& subject, const std::any& args) override;

protected:
	void OnWake() override;
	void OnDestroy() override;

private:
	void ShowLevelText(const std::string& text);

	bool m_ShowScore = true;
	Ref<ScoreText> m_ScoreValue;
	bool m_ShowLevel = false;
	Ref<Radaz::UI::Components::Text::BoundedText> m_LevelValue;
	Ref<SceneObject> m_ScorePanel, m_LevelPanel;
	Ref<SceneObject> m_SingleDisplayAnchor, m_DualDisplayTopAnchor, m_DualDisplayBotAnchor; // the level stands above the score
	Ref<PopIn> m_Picture; // all of it
	std::string m_Level;

	FIELDS(m_ShowScore, m_ScoreValue, m_ShowLevel, m_LevelValue, m_ScorePanel, m_LevelPanel, m_SingleDisplayAnchor, m_DualDisplayTopAnchor, m_DualDisplayBotAnchor,
		m_Picture)
};

}
