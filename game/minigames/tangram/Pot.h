#pragma once
#include <engine/animation/Tween.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Tangram
{

// Where a piece waits. Who lives in it comes up while the piece is away.
class Pot : public Component
{
public:
	SceneObject& Slot() const { return *m_Slot; }
	void SetIsTaken(bool isTaken);

private:
	Ref<SceneObject> m_Slot, m_Lodger;
	bool m_IsTaken = false;

	FIELDS(m_Slot, m_Lodger)
};

}
