#pragma once
#include <engine/core/Class.h>
#include <engine/core/Event.h>
#include <engine/core/Geometry.h>
#include <engine/physics3d/Colliders3D.h>

namespace RadazTrovapark::DiveruVivar
{

// The prize. Whoever hits it with a ball has won; blocks that it falls on pop.
class DiveruVivarWinObject : public Component
{
public:
	Event<> Hit;

	void SetCanBeHit(bool canBeHit) { m_CanBeHit = canBeHit; }
	bool CanBeHit() const { return m_CanBeHit; }
	bool IsAt(const Ray& ray) const;

protected:
	void OnTriggerEnter(Collider& other) override;

private:
	bool m_CanBeHit = false;

	FIELDS()
};

}
