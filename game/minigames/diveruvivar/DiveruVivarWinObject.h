#pragma once
#include <engine/core/Class.h>
#include <engine/core/Event.h>

namespace RadazTrovapark::DiveruVivar
{

// The prize. Whoever hits it with a ball has won; blocks that it falls on pop.
class DiveruVivarWinObject : public Component
{
public:
	Event<> Hit;

protected:
	void OnTriggerEnter(Collider& other) override;

private:
	FIELDS()
};

}
