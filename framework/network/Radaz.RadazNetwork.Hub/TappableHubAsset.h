#pragma once

namespace Radaz::RadazNetwork::Hub
{

// What was tapped in the popup: a picture, an icon, a film, a scene, a banner, a logo. Campaigns are told apart by these names.
class TappableHubAsset
{
public:
	enum class eType { None, Img, Ico, Vid, Scr, Ban, Log };
};

}
