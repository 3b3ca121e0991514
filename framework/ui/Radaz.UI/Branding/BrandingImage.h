#pragma once
#include "../VUIImage.h"
#include <Radaz.Patterns/Singleton/ScriptableSingleton.h>

namespace Radaz::UI
{

// How this build was made: assets/data/Metadata/BuildInfo.xml.
class BuildInfo : public Patterns::Singleton::ScriptableSingleton<BuildInfo>
{
public:
	static constexpr std::string_view ResourcePath = "Metadata/BuildInfo";

	static bool IsBrandedBuild() { return !IsInstanceNull() && Instance()->_isBrandedBuild; }

private:
	bool _isBrandedBuild = false; // made for a partner, whose signs it then wears

	FIELDS(_isBrandedBuild)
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
