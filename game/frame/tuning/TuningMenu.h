#pragma once
#include <Radaz.Configurations/RecordNumbers.h>
#include <Radaz.UI.Components/UISlider.h>
#include <engine/core/Claims.h>
#include <engine/text/TextMesh.h>

namespace Radaz::Configurations { class DynamicConfiguration; }

namespace RadazTrovapark
{

// A developer's panel over a running game, with a slider for each number of its documents. The Tab key opens it, which holds
// the game; the next one lets it go on with what the sliders say; the cross ends the round. What differs from them is saved, and counts until
// somebody resets it. The build for players has neither.
//
//     m_Config = DynamicConfiguration::Loaded<RiderConfig>();
//     Owner().Add<TuningMenu>()->Offer(*m_Config);                          // in the view, before anybody uses the values
class TuningMenu : public Component
{
public:
	// Numbers that have been saved under names of their own keep them: {{"Speed", "RIDER_SPEED"}}.
	void Offer(Radaz::Configurations::DynamicConfiguration& document, std::map<std::string, std::string> saveKeys = {});
	void OpenMenu(); // or closes it
	void ApplyValues();
	void Reset();
	void EndRound(); // at once, and the game-over screen comes

protected:
	void OnFrame() override;

private:
	struct Number : Radaz::Configurations::RecordNumber
	{
		Ref<Radaz::Configurations::DynamicConfiguration> document;
		float usual; // what the document says
		std::string saveKey;
	};

	struct Row
	{
		Ref<SceneObject> object;
		Ref<Radaz::UI::Components::UISlider> slider;
		Ref<TextMesh> text;
		float shownRatio = 0;
	};

	void OnDocumentUpdated(Radaz::Configurations::DynamicConfiguration& document);
	void ReadNumbers(Radaz::Configurations::DynamicConfiguration& document);
	void TellGame(Radaz::Configurations::DynamicConfiguration& document);
	void Build();
	void TurnPage();
	void ShowPage();
	void TakeFromSliders();

	std::vector<Ref<Radaz::Configurations::DynamicConfiguration>> m_Documents;
	std::map<std::string, std::string> m_SaveKeys;
	std::vector<Number> m_Numbers;
	Ref<SceneObject> m_Panel;
	std::vector<Row> m_Rows;
	size_t m_First = 0;       // number on the page
	Claim m_TimeStandsStill;
	bool m_IsApplying = false;

	FIELDS()
};

}
