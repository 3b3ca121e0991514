#pragma once
#include "../VUIImage.h"

namespace Radaz::UI
{

class BuildInfo
{
public:
	static bool IsBrandedBuild() { return false; } // made for a partner, whose signs it then wears; so far none is
};

}

namespace Radaz::UI::Branding
{

// Shows the partner's sign in place of ours in builds that are made for one.
class BrandingImage : public Component
{
protected:
	void OnWake() override
	{
		if (BuildInfo::IsBrandedBuild() && _image) _image->SetTexture(_texture);
	}

private:
	Ref<VUIImage> _image;
	Ref<Texture> _texture;

	FIELDS(_image, _texture)
};

}
