#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark::Rider
{

// A piece of the course, with all that is to be met on it.
class RiderLevel : public Component
{
public:
	const std::string& LevelName() const { return m_LevelName; }
	glm::vec3 Entry() const { return m_LevelEntryAnchor->LocalPosition(); }   // in the piece
	glm::vec3 Exit() const { return m_LevelExitAnchor->Position(); }          // in the world

protected:
	void OnWake() override;

private:
	Ref<SceneObject> m_LevelEntryAnchor, m_LevelExitAnchor; // where its road begins and ends
	std::string m_LevelName;

	FIELDS(m_LevelEntryAnchor, m_LevelExitAnchor, m_LevelName)
};

}
