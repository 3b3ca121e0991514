#pragma once
#include "ePattyType.h"
#include <engine/animation/ClipPlayer.h>
#include <game/frame/faces/Mood.h>

namespace RadazTrovapark::DirizodOvo
{

// The cook: lamps run round her, she moos, and what comes next grows on her tongue.
class CowHead : public Component
{
public:
	void TurnOn(ePattyType type, float seconds);
	void TurnOff(); // it has dropped, and she licks her lips

private:
	Ref<Mood> m_Mouth, m_Eyes, m_Fillings;
	Ref<ClipPlayer> m_Lamps;
	Ref<SceneObject> m_Head;

	FIELDS(m_Mouth, m_Eyes, m_Fillings, m_Lamps, m_Head)
};

}
