#pragma once
#include "RectMask.h"
#include <engine/drawing/Sprite.h>

namespace Engine
{

class Graphic;
class Image;

// Shows of what lies below its element only what lies on the picture of its own image, pulled as that is: a photo in a round
// frame. The image itself is seen, too, unless it is switched off.
//
//     <object name="Frame"><Image sprite="ui/row-disc"/><RectTransform size="200 200"/><Mask/>
//         <object name="Photo"><Image sprite="grownups/box-wall"/> ...
//
// It cuts sprites and letters; what has a shader of its own it leaves alone. Of masks inside of masks the nearest one's picture
// counts, and the rectangles of all. Fingers go by the rectangle.
class Mask : public RectMask
{
public:
	// What shows the graphic below the nearest mask; the same material without one.
	static Material* Masked(const Graphic& graphic, Material* plain);

	static void FollowAll(); // the frame does this, once all have their places

protected:
	void EnterWorld() override;
	void LeaveWorld() override;

private:
	struct Look // what the shader is told
	{
		Texture* texture = nullptr;
		glm::vec4 area{0}, edges{0}, place{0};

		bool operator==(const Look&) const = default;
	};
	struct Variant
	{
		Ref<Material> plain, masked;
	};

	Look FindLook();
	const glm::vec4& PlaceOf(const Mesh& drawing);
	void Show(Material& masked) const;
	void Follow();
	void ShowAnewBelow() const;

	Look m_Look;
	std::vector<Variant> m_Variants;
	Ref<const Mesh> m_Drawing; // of the picture that was looked at last
	uint32_t m_DrawingVersion = 0;
	glm::vec4 m_DrawingPlace{0}; // on its texture: left, bottom, right, top

	FIELDS()
};

}
