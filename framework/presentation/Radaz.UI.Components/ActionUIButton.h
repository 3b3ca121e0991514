#pragma once
#include "UIButton.h"
#include <engine/core/Scenes.h>

namespace Radaz::UI::Components
{

// A button that leads to another screen: it triggers an action of the flow.
//
//     <copy of="Prefabs/UI/RoundL" name="Settings"><ActionUIButton ActionKey="GO_TO_SETTINGS"/></copy>
class ActionUIButton : public UIButton
{
public:
	void OnButtonFire() override;

private:
	Scenes::Mode _sceneMode = Scenes::Mode::Additive;

	FIELDS(_sceneMode)
};

}
