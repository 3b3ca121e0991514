#pragma once
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::DidadAvuro
{

enum class eLandmark { GATE, DOOR, BRIDGE_START, BRIDGE_END, JUMP_START, JUMP_END, FINISH_LINE, LIGHT };

// A place on the track where something happens when the jelly gets there.
//
//     <object position="0 0 2"><DidadAvuroLandmark m_Kind="BRIDGE_START"/></object>
class DidadAvuroLandmark : public Component
{
public:
	eLandmark Kind() const { return m_Kind; }
	void Answer() { if (m_Answer) m_Answer->Play(); }

private:
	eLandmark m_Kind = eLandmark::GATE;
	Ref<ClipPlayer> m_Answer; // what is seen of it

	FIELDS(m_Kind, m_Answer)
};

}
