#pragma once
#include "ZeziDadediConfig.h"

namespace RadazTrovapark::ZeziDadedi
{

// The values that all marbles go by: as the document says, until a developer tries others (ZeziDadediDebug).
class ZeziDadediValueController
{
public:
	static ZeziDadediConfigData& Values();
	static void ResetValues();
};

}
