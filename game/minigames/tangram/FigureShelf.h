#pragma once
#include "TangramGenerator.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Tween.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::Tangram
{

// The figures that the player has made last stand on a shelf and watch; question marks wait for the next ones.
class FigureShelf : public Component
{
public:
	using Figures = std::vector<std::vector<Piece>>;
	static constexpr int Most = 5;

	void Show(const Figures& earlier, int currentLevel); // those before it, the newest last
	void LetNewestHop(); // it is proud of its place

private:
	void Build(const std::vector<Piece>& figure, int level, SceneObject& place);

	std::vector<Ref<SceneObject>> m_Places;
	Ref<Radaz::Sprites::RadazSprite> m_Piece;
	Ref<Mood> m_Face;
	Ref<SceneObject> m_QuestionMark;

	Ref<SceneObject> m_Newest;

	FIELDS(m_Places, m_Piece, m_Face, m_QuestionMark)
};

}
