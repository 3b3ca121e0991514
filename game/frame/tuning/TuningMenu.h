#pragma once
#include <Radaz.UI.Components/UISlider.h>
#include <engine/core/Event.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark
{

// A developer's panel over a running game. The Tab key opens it, which holds the game; the next one lets it go on with what
// the sliders say. That is saved, and counts until somebody resets it. The build for players has neither.
//
//     m_Tuning->Offer("Gravity", "DebugFruitHoopGravityFactor", m_Config->Hoop.GravityMultiplier, 0.5f, 3);
//     m_Tuning->LoadSavedValues();
//     m_Tuning->OnApplied.Add(this, &DizuZididView::ApplyValues);
class TuningMenu : public Component
{
public:
	Event<> OnApplied;

	// What it says now is the usual. Without a key the game saves it by itself.
	void Offer(std::string name, std::string saveKey, float& value, float least, float most);
	void LoadSavedValues();
	void OpenMenu(); // or closes it
	void ApplyValues();
	void Reset();

protected:
	void OnFrame() override;
	void OnDestroy() override;

private:
	struct Value
	{
		std::string name, saveKey;
		float* place;
		float least, most, usual;
		Ref<Radaz::UI::Components::UISlider> slider;
		Ref<TextMesh> text;
	};

	void Build();
	void UpdateUI(bool movesSliders);

	std::vector<Value> m_Values;
	Ref<SceneObject> m_Panel;
	float m_ScaleBefore = 1; // of time

	FIELDS()
};

}
