/*
 * Scales objects to fit their content or the shape of the screen. The box measures its three
 * pieces at the start and later stretches or repeats the middle one and moves an end along. The
 * other two work from a reference resolution: one corrects its scale once, the other again
 * whenever the display reports a new shape.
 */
#include "Scaling.h"
#include <Radaz.Cameras/CameraManager.h>
#include <cmath>
#include <engine/device/Device.h>

namespace Radaz::UI::Components
{

REGISTER(ScalableBox)
REGISTER(ScaleToResolution)

float ScalableBox::SizeOf(const SceneObject& piece) const
{
	const Bounds bounds = piece.GetBelow<Renderer>()->WorldBounds();
	return ExpandVertically ? bounds.max.y - bounds.min.y : bounds.max.x - bounds.min.x;
}

void ScalableBox::OnStart()
{
	_initialSize = SizeOf(*LeftPiece) + SizeOf(*RightPiece);
	_middleSize = SizeOf(*MiddlePiece);
	if (DefaultSize > 0) UpdateBoxSize(DefaultSize);
}

void ScalableBox::UpdateBoxSize(float contentSize)
{
	if (_middleSize == 0) return void(DefaultSize = std::max(contentSize, 0.001f)); // not measured yet: it begins with that; 0 would leave it as it was made
	// Ends of 40 together, a middle of 20 and content of 90 with a margin of 0.2 need (108 - 40) /
	// 20 = 3.4 middles; a repeated texture rounds that up to 4.
	float times = std::max(contentSize * (1 + ExtraPct) - _initialSize, 0.f) / _middleSize;
	if (!StretchTexture && times > 0)
	{
		times = std::ceil(times - 0.001f); // what is whole but for rounding stays whole
		Material& material = *MiddlePiece->GetBelow<Renderer>()->OwnMaterial();
		material.SetTextureScale("_MainTex", {times, material.TextureScale().y});
	}
	const glm::vec3 scale = MiddlePiece->LocalScale();
	// The scale comes first, since it takes the anchor at the middle's end along, and the end
	// piece is then put there.
	MiddlePiece->SetLocalScale({times, scale.y, scale.z});
	(IsExpendingRight ? RightPiece : LeftPiece)->SetPosition(ExpendAnchor->Position());
}

void ScaleToAspectRatio::OnWake()
{
	// On a screen of aspect 1.5 the difference is 1.333 - 1.5 = -0.167, so the object grows to
	// 1.167 times its scale.
	const float difference = DefaultResolution.x / DefaultResolution.y - Cameras::CameraManager::Instance().GUICamera()->Aspect();
	Owner().SetLocalScale(Owner().LocalScale() * (1 - difference));
}

void ScaleToResolution::OnWake()
{
	_initialScale = Owner().LocalScale();
	const auto display = Hardware::HardwareService::DisplayIfThere();
	if (!display) return Scale(float(Screen::Width()), float(Screen::Height()));
	display->AspectRatioChanged.Add(this, &ScaleToResolution::OnAspectRatioChanged);
	OnAspectRatioChanged(*display);
}

void ScaleToResolution::Scale(float width, float height)
{
	using enum ScaleToResolutionAnchor;
	const float vertical = _defaultSize.y / height, horizontal = _defaultSize.x / width;
	// The larger quotient is taken, so the ratio is at least 1: 1920 x 1080 gives 0.711 / 0.533 =
	// 1.333 against 1024 x 768.
	_scaleRatio = std::max(vertical / horizontal, horizontal / vertical);
	if (!_cameraToUse) _cameraToUse = Cameras::CameraManager::Instance().GUICamera();

	const float way = (_scaleRatio - 1) * (_cameraToUse && _cameraToUse->isOrthographic ? _cameraToUse->orthographicSize : 1);
	const glm::vec3 to = Anchor == Left ? glm::vec3(1, 0, 0) : Anchor == Right ? glm::vec3(-1, 0, 0) : Anchor == Bottom ? glm::vec3(0, 1, 0) : Anchor == Top ? glm::vec3(0, -1, 0) : glm::vec3(0);
	// The previous shift is taken back as the new one is added, so repeated calls don't pile up.
	Owner().SetLocalPosition(Owner().LocalPosition() + to * way - std::exchange(m_Shift, to * way));

	const glm::vec3 ratio(_scaleType == ScaleToResolutionType::HeightOnly ? 1 : _scaleRatio, _scaleType == ScaleToResolutionType::WidthOnly ? 1 : _scaleRatio, 1);
	Owner().SetLocalScale(_initialScale * ratio);
}

}
