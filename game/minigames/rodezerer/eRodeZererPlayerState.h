#pragma once
#include <Radaz.Types/TypeSafeEnum.h>

namespace RadazTrovapark::RodeZerer
{

// What the climber is doing; the scene's states have these names.
class eRodeZererPlayerState : public Radaz::Types::TypeSafeEnum
{
public:
	static const eRodeZererPlayerState IDLE_STATE, INTRO_STATE, ACTIVE_STATE, FAIL_STATE, JUMP_TO_TOP_STATE;

private:
	using TypeSafeEnum::TypeSafeEnum;
};

}
