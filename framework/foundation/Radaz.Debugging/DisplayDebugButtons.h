#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Debugging
{

// A button that shows and hides what developers see on the screen. All of that asks DisplayDebugButton, and so does what
// other packages have of the kind. Places and sizes are parts of the screen.
class DisplayDebugButtons : public Component
{
public:
	static constexpr const char* SaveKey = "ShowDebug";

	glm::vec2 ScreenSpacePosition{0.75f, 0}; // from its upper left corner
	glm::vec2 ScreenPercentageSize{0.25f, 0.1f};
	float FontSize = 0.02f; // of the width

	static bool DisplayDebugButton(); // outlives the app
	static void SetDisplayDebugButton(bool isShown);

protected:
	void OnFrame() override;

private:
	FIELDS(ScreenSpacePosition, ScreenPercentageSize, FontSize)
};

}
