#pragma once
#include "RadazSprite.h"

namespace Radaz::Sprites
{

// A sprite that can be pulled to any size while its corners keep theirs: buttons, panels, bars. The drawing says which
// sprites can (data-slice), and in which directions. 0 leaves the size as drawn; the middle stays where it is. None gets
// smaller than its corners.
//
//     <Plate _currentSprite="ui/pill-xl-amber-up" size="340 0"/>
class Plate : public RadazSprite
{
public:
	glm::vec2 Size() const { return size; }
	void SetSize(glm::vec2 value);

protected:
	void Build(bool checkForOriginalMaterial, bool synchronousLoad) override;

private:
	glm::vec2 size{0};

	FIELDS(size)
};

}
