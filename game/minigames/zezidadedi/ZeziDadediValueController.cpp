/*
 * Holds one shared set of values that callers may change through the reference, until ResetValues
 * overwrites it with the loaded configuration.
 */
#include "ZeziDadediValueController.h"
#include <engine/core/PerRun.h>

namespace RadazTrovapark::ZeziDadedi
{

static PerRun<ZeziDadediConfigData> s_Values;

ZeziDadediConfigData& ZeziDadediValueController::Values() { return *s_Values; }

void ZeziDadediValueController::ResetValues()
{
	const Ref<ZeziDadediConfig> config = Radaz::Configurations::DynamicConfiguration::Create<ZeziDadediConfig>();
	config->Load();
	*s_Values = config->Data();
}

}
