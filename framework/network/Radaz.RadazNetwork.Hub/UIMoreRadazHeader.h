#pragma once
#include <Radaz.UI/VUIImage.h>

namespace Radaz::RadazNetwork::Hub
{

// The sign above the popup. The content server may have a picture for it in each language, in a folder that the document of the
// sibling apps can name; without one the sign stays as it is drawn.
class UIMoreRadazHeader : public Component
{
public:
	static void CacheHeader(); // in the player's language, for the next popup
	void SetLocalizedHeader();

protected:
	void OnDestroy() override { Destroy(m_Texture); }

private:
	static std::string HeaderRemoteURL(); // empty: there is none

	Ref<UI::VUIImage> m_HeaderImage;
	Ref<SceneObject> m_Drawn; // what it takes the place of

	Ref<Texture> m_Texture;

	FIELDS(m_HeaderImage, m_Drawn)
};

}
