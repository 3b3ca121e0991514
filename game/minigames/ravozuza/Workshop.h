#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/Audience.h>

namespace RadazTrovapark::RavoZuza
{

// What lies and stands round the board: cards with the pictures that are done, marks for the stages, and tools that watch.
class Workshop : public Component
{
public:
	void ShowSolved(const std::vector<std::string>& pictures); // the last ones, as many as there are cards
	void ShowStages(size_t count, size_t current);
	void Watch(SceneObject& piece) { m_Onlookers->Watch(piece); }
	void Cheer(float strength);
	void Startle();

private:
	void React(const char* mood, const char* hostClip, float seconds);

	std::vector<Ref<SceneObject>> m_Cards;
	std::vector<Ref<Mood>> m_StageMarks;
	Ref<Onlookers> m_Onlookers;
	Ref<Audience> m_Tools;
	Ref<Animator> m_Host;
	float m_MarkDistance = 42;

	FIELDS(m_Cards, m_StageMarks, m_Onlookers, m_Tools, m_Host, m_MarkDistance)
};

}
