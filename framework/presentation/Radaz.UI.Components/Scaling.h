#pragma once
#include <Radaz.Hardware/HardwareService.h>
#include <engine/core/Class.h>
#include <engine/core/Component.h>
#include <engine/drawing/Renderer.h>

// Fits things in the world to what they hold, or to the screen.
namespace Radaz::UI::Components
{

// A box of two ends and a middle that becomes as wide as its content.
//
//     <ScalableBox LeftPiece="#left" MiddlePiece="#middle" RightPiece="#right" ExpendAnchor="#end"/>     the anchor lies at the middle piece's end
class ScalableBox : public Component
{
public:
	float ExtraPct = 0.2f; // of the content's size, as a margin
	float DefaultSize = 0; // of the content at first; 0: the box stays as it was made
	Ref<SceneObject> LeftPiece, MiddlePiece, RightPiece;
	Ref<SceneObject> ExpendAnchor;
	bool IsExpendingRight = true; // else the left end moves
	bool StretchTexture = false;  // else it repeats, a whole number of times
	bool ExpandVertically = false;

	void UpdateBoxSize(float contentSize);

protected:
	void OnStart() override;

private:
	float SizeOf(const SceneObject& piece) const;

	float _initialSize = 0, _middleSize = 0; // of the two ends together, and of the middle

	FIELDS(ExtraPct, DefaultSize, LeftPiece, MiddlePiece, RightPiece, ExpendAnchor, IsExpendingRight, StretchTexture, ExpandVertically)
};

// Makes up once for a screen that is narrower or wider than the one it was made for. Only for code: in scenes the name is that
// of the game's own, which knows several screens.
class ScaleToAspectRatio : public Component
{
public:
	glm::vec2 DefaultResolution{1024, 768};

protected:
	void OnWake() override;

	FIELDS()
};

enum class ScaleToResolutionAnchor { None, Left, Right, Bottom, Top };
enum class ScaleToResolutionType { All, WidthOnly, HeightOnly };

// Grows by as much as the screen's shape differs from that of the reference, and moves away from the side that it is anchored to.
class ScaleToResolution : public Component
{
public:
	ScaleToResolutionAnchor Anchor = ScaleToResolutionAnchor::None;

	void Scale(float width, float height); // of the screen
	void OnAspectRatioChanged(Hardware::IDisplay& display) { Scale(display.ContentArea().width, display.ContentArea().height); }

protected:
	void OnWake() override;

private:
	glm::vec2 _defaultSize{1024, 768};
	ScaleToResolutionType _scaleType = ScaleToResolutionType::All;
	Ref<Camera> _cameraToUse; // none: that of the texts and buttons
	float _scaleRatio = 1;
	glm::vec3 _initialScale{1};
	glm::vec3 m_Shift{0}; // away from that side, as of the last time

	FIELDS(_defaultSize, Anchor, _scaleType, _cameraToUse)
};

}
