#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace Radaz::Tweening
{

// A path that a scene keeps for whoever moves something along it.
class TweenPath : public Component
{
public:
	std::vector<glm::vec3> PathPoints() const { return _pathPoints; }
	void SetPathPoints(std::vector<glm::vec3> points) { _pathPoints = std::move(points); }
	bool IsLocal() const { return _isLocal; }
	void SetIsLocal(bool isLocal) { _isLocal = isLocal; }
	const std::string& PathName() const { return _pathName; }
	void SetPathName(std::string name) { _pathName = std::move(name); }

	// Local points move, turn and grow with the path's object.
	std::vector<glm::vec3> GetWorldSpaceNodes() const;

private:
	std::vector<glm::vec3> _pathPoints;
	bool _isLocal = false;
	std::string _pathName;

	FIELDS(_pathPoints, _isLocal, _pathName)
};

}
