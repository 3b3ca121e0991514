/*
 * Looks a clip up by its exact name, front to back, so of two with one name the first gives its
 * index.
 */
#include "RadazSpriteAnimationData.h"

namespace Radaz::Sprites::Animations
{

REGISTER(RadazSpriteAnimationData)

int RadazSpriteAnimationData::GetClipIdByName(const std::vector<RadazSpriteAnimationClip>& clips, std::string_view name)
{
	const auto found = std::find_if(clips.begin(), clips.end(), [&](const auto& clip) { return clip.name == name; });
	return found == clips.end() ? -1 : int(found - clips.begin());
}

}
