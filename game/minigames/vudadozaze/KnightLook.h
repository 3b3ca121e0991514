#pragma once
#include <Radaz.Sprites/Hose.h>
#include <Radaz.Sprites/RadazSprite.h>
#include <engine/animation/ClipPlayer.h>

namespace RadazTrovapark::Vudadozaze
{

// What the knight wears at each level. In a beam of light his visor shuts, and a grander knight looks out.
class KnightLook : public Component
{
public:
	void SetLevel(int level); // at once
	void PlayLevelUpSequence(int level);

protected:
	void OnWake() override;

private:
	void Wear(int level);

	Ref<Radaz::Sprites::RadazSprite> m_Helmet, m_CapeEnd;
	std::vector<Ref<SceneObject>> m_Wings;
	Ref<SceneObject> m_Crown, m_Visor;
	Ref<Radaz::Sprites::Hose> m_Cape;
	Ref<ClipPlayer> m_LevelUp; // the beam

	int m_UsualCape = 0; // links

	FIELDS(m_Helmet, m_CapeEnd, m_Wings, m_Crown, m_Visor, m_Cape, m_LevelUp)
};

}
