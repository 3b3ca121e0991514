#pragma once
#include "LevelGeneration.h"
#include <game/frame/cameras/FollowCamera.h>

namespace RadazTrovapark::VazeReziz
{

// The camera, which goes along with the ball, shows more of what lies ahead, and keeps both floor and ceiling in sight.
class SmoothFollow : public FollowCamera
{
public:
	void SetCanFollow(bool canFollow); // no: it jumps back to where it began
	void LookCloser(); // at the ball, no longer ahead

protected:
	std::optional<glm::vec3> Goal() const override;

private:
	Ref<LevelGeneration> m_Level;

	FIELDS(m_Level)
};

}
