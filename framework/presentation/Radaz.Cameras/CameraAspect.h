#pragma once
#include <engine/core/Asset.h>
#include <engine/core/Class.h>

namespace Radaz::Cameras
{

enum class CameraDimension { Width, Height };

// Which shapes of screens are filled whole. Taller and wider ones get bars.
class CameraAspect : public DataAsset
{
public:
	CameraDimension FitTo() const { return _fitTo; }                   // which stays whole
	float FixedCameraWidth() const { return _fixedCameraWidth; }       // in units
	bool ChangeOrthographicSize() const { return _changeOrthographicSize; }
	void Get(float& min, float& max) const;                            // width / height of the narrowest and the widest

private:
	bool _changeOrthographicSize = true;
	glm::vec2 _screenSizeTallest{1}, _screenSizeWidest{1}; // only their shapes count
	CameraDimension _fitTo = CameraDimension::Width;
	float _fixedCameraWidth = 768;

	FIELDS(_changeOrthographicSize, _screenSizeTallest, _screenSizeWidest, _fitTo, _fixedCameraWidth)
};

}
