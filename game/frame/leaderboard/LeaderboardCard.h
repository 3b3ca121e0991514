#pragma once
#include <Radaz.Sprites/Plate.h>
#include <Radaz.UI.Components.Text/BoundedText.h>

namespace RadazTrovapark::GameOver
{

// One player on a leaderboard: rank, name and score on a pill of any size.
//
//     <copy of="Prefabs/leaderboard/Card" position="0 119"><LeaderboardCard height="84"/></copy>
class LeaderboardCard : public Component
{
public:
	void Show(const std::string& number, const std::string& name, const std::string& score); // no number: no rank yet
	void SetColors(const Color& game, bool isOwn); // the player's own one lies on top in the game's colour
	static Color OnPanel(const Color& game); // as bright as it takes to be seen on the dark panel

	std::string Number() const { return m_Number->text; }
	std::string Name() const { return m_FullName; }
	std::string Score() const { return m_Score->text; }
	void SetScore(const std::string& score) { Show(Number(), Name(), score); }

	void ShowFrame() { m_Frame->SetActive(true); } // of honour
	Bounds Edges() const { return m_Background->Need<Renderer>().WorldBounds(); }
	SceneObject& BestTagAnchor() const { return *m_BestTagAnchor; }

private:
	void Arrange();
	float PlateWidth() const { return 0.98f * height; }
	void ColorPlate();

	float width = 564;
	float height = 84;
	Ref<SceneObject> m_Face; // all of it
	Ref<SceneObject> m_Frame;
	Ref<Radaz::Sprites::Plate> m_Shadow, m_Background, m_Line, m_Plate;
	Ref<TextMesh> m_Number, m_Score;
	Ref<Radaz::UI::Components::Text::BoundedText> m_Name;
	Ref<SceneObject> m_BestTagAnchor;
	std::string m_FullName;
	Color m_GameColor;
	bool m_IsOwn = false;
	bool m_IsArranged = false;

	FIELDS(width, height, m_Face, m_Frame, m_Shadow, m_Background, m_Line, m_Plate, m_Number, m_Score, m_Name, m_BestTagAnchor)
};

}
