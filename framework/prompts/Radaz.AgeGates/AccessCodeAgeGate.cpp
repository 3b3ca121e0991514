/*
 * Asks for an age gate of the access code type, without the leaving note; only success reaches the
 * caller.
 */
#include "AccessCodeAgeGate.h"
#include "AgeGateBuilder.h"

namespace Radaz::AgeGates
{

REGISTER(AccessCodeAgeGate)

void AccessCodeAgeGate::Show(const Callback<>& onSuccess)
{
	AgeGateBuilder gate;
	gate.ShowLeavingAgeGate = false;
	gate.ChallengeType = AgeGateChallengeType::AccessCode;
	gate.ForceBuilderChallengeType = true;
	gate.Succeeded.Add(onSuccess);
	gate.ShowAgeGate();
}

}
