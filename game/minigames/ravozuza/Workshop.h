#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/Animator.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/Audience.h>

namespace RadazTrovapark::RavoZuza
{

// What lies and stands round the board: cards with the pictures that are done, and tools that watch.
class Workshop : public Component
{
public:
	void ShowSolved(const std::vector<std::string>& pictures); // the last ones, as many as there are cards
	void Watch(SceneObject& piece) { m_Onlookers->Watch(piece); }
	void Cheer(float strength);
	void Startle();

private:
	void React(const char* mood, const char* hostClip, float seconds);

	std::vector<Ref<SceneObject>> m_Cards;
	Ref<Onlookers> m_Onlookers;
	Ref<Audience> m_Tools;
	Ref<Animator> m_Host;

	FIELDS(m_Cards, m_Onlookers, m_Tools, m_Host)
};

}
