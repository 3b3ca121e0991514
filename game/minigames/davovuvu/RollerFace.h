#pragma once
#include "Pond.h"
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/audio/AudioClip.h>

namespace RadazTrovapark::DavoVuvu
{

// The face of the ball, with all that swings as he rolls: the paint in him and his hat. He looks where he could go. Who bumps
// his nose leaves a print of it and loses his hat to the duck; who isn't played with paints himself a moustache.
class RollerFace : public Component
{
public:
	void TakeColor(const Color& color);
	void LookRound(std::vector<glm::ivec2> ways);
	void Run(glm::ivec2 way);
	void Stop(glm::ivec2 way);
	void Bump(glm::ivec2 way, glm::vec3 wall);

protected:
	void OnWake() override;
	void OnFrame() override;

private:
	void Smile() { Show(OpenEyes, "ball-mouth-smile"); }
	void Show(const char* eyes, const char* mouth);
	void ShowEyes(const char* eyes);
	void LookTo(glm::ivec2 way);
	void SmileAfter(float seconds);
	void Swash(glm::ivec2 way);
	void SwingHat(glm::vec2 shift, float angle);
	void TakeHatBack();
	void PrintAt(glm::vec3 wall);

	static constexpr const char* OpenEyes = "ball-eyes";

	Ref<Radaz::Sprites::RadazSprite> m_Eyes, m_Pupils, m_Mouth, m_Moustache, m_Paint;
	Ref<SceneObject> m_Hat, m_Stars, m_Print;
	Ref<Pond> m_Pond;
	Ref<AudioClip> m_BumpSfx, m_PrintSfx, m_MoustacheSfx;

	glm::vec3 m_PupilsPlace{0}, m_HatsPlace{0};
	std::vector<glm::ivec2> m_Ways;
	float m_IdleTime = 0;

	FIELDS(m_Eyes, m_Pupils, m_Mouth, m_Moustache, m_Paint, m_Hat, m_Stars, m_Print, m_Pond, m_BumpSfx, m_PrintSfx, m_MoustacheSfx)
};

}
