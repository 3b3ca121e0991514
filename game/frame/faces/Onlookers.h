#pragma once
#include "Gaze.h"
#include "Mood.h"

namespace RadazTrovapark
{

// Everybody below the object who watches the hero: their pupils follow it, and all can be startled at once.
//
//     m_Onlookers->Watch(m_Fish->Owner());      // once all are there
//     m_Onlookers->Show("startled");            // whoever has such a face
class Onlookers : public Component
{
public:
	void Watch(SceneObject& hero); // who is no onlooker
	void Show(std::string_view mood);
	void Rest();

private:
	std::vector<Ref<Mood>> m_Faces;

	FIELDS()
};

}
