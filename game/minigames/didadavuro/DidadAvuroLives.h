#pragma once
#include <Radaz.Sprites/RadazSprite.h>
#include <game/frame/stage/PopIn.h>

namespace RadazTrovapark::DidadAvuro
{

// A heart for each life, in a row. Who loses one sees it blink and go out.
class DidadAvuroLives : public Component
{
public:
	void Init(int count); // all of them, not yet to be seen
	void Show();
	void Leave();
	void Lose();
	int Left() const { return m_Left; }

private:
	static void Blink(Radaz::Sprites::RadazSprite& heart);

	Ref<PopIn> m_Row;
	Ref<SceneObject> m_LifePrefab;

	std::vector<Ref<Radaz::Sprites::RadazSprite>> m_Lives;
	int m_Left = 0;

	FIELDS(m_Row, m_LifePrefab)
};

}
