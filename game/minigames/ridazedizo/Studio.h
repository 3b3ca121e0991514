#pragma once
#include <engine/animation/Animator.h>
#include <game/frame/faces/Onlookers.h>
#include <game/frame/stage/Audience.h>

namespace RadazTrovapark::RidazEdizo
{

// Who watches: fans behind the stage, and the host on his disc, who ducks when a cube flies past.
class Studio : public Component
{
public:
	void Watch(SceneObject& hero) { m_Fans->Watch(hero); }
	void Cheer(float strength); // 1: as loud as they can
	void Duck();
	void Rest();

private:
	void React(const char* mood, const char* hostClip, float seconds);

	Ref<Onlookers> m_Fans;
	Ref<Audience> m_Rows;
	Ref<Animator> m_Host;
	Ref<SceneObject> m_HostPlace; // that goes down into the disc with him

	FIELDS(m_Fans, m_Rows, m_Host, m_HostPlace)
};

}
