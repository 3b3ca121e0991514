#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::DavoVuvu
{

// The face of the ball. Who bumps his nose leaves a print of it; who isn't played with paints himself a moustache.
class RollerFace : public Component
{
public:
	void TakeColor(const Color& color);
	void Smile();
	void Whee();
	void Bump(glm::vec3 wall);

protected:
	void OnWake() override { Smile(); }
	void OnFrame() override;

private:
	void Show(const char* eyes, const char* mouth);
	void ShowEyes(const char* eyes);
	void PrintAt(glm::vec3 wall);

	Ref<Radaz::Sprites::RadazSprite> m_Eyes, m_Pupils, m_Mouth, m_Moustache, m_Print;
	Ref<AudioClip> m_BumpSfx, m_PrintSfx, m_MoustacheSfx;

	float m_IdleTime = 0;

	FIELDS(m_Eyes, m_Pupils, m_Mouth, m_Moustache, m_Print, m_BumpSfx, m_PrintSfx, m_MoustacheSfx)
};

}
