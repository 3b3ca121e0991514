#pragma once
#include <Radaz.Types/TypeSafeEnum.h>

namespace RadazTrovapark::GameOver
{

// How a round has ended. Level games say LEVEL or LEVEL_FAILED, all others nothing: a new best is found out by itself.
class eGameOverState : public Radaz::Types::TypeSafeEnum
{
public:
	static const eGameOverState END, FTUX, LEVEL, SCORE, HIGH_SCORE, LEVEL_FAILED;

private:
	using TypeSafeEnum::TypeSafeEnum;
};

}
