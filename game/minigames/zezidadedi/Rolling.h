#pragma once
#include "ZeziDadediPlayer.h"
#include <engine/audio/AudioSource.h>
#include <engine/lines/Trail.h>

namespace RadazTrovapark::ZeziDadedi
{

// The faster the marble rolls, the louder and higher it hums; a trail follows when it is fast.
class Rolling : public Component
{
protected:
	void OnWake() override { m_Hum = Get<AudioSource>(); }
	void OnLateFrame() override;

private:
	Ref<ZeziDadediPlayer> m_Marble;
	Ref<Trail> m_Trail;
	Ref<AudioSource> m_Hum;
	glm::vec3 m_LastPlace{0};

	FIELDS(m_Marble, m_Trail)
};

}
