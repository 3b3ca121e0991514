#pragma once
#include <engine/core/Class.h>
#include <engine/core/Component.h>

namespace RadazTrovapark
{

// A face that changes: of the objects below it one is shown.
//
//     face->Show("startled");          // from now on
//     face->Show("gulp", 0.15f);       // for a moment
//     face->Rest();                    // as it was drawn
//
// A mood that it doesn't know changes nothing, so everybody can be startled at once.
class Mood : public Component
{
public:
	void Show(std::string_view mood, float seconds = 0);
	void Rest();

protected:
	void OnWake() override;

private:
	void ShowOnly(SceneObject* face);

	Ref<SceneObject> m_AsDrawn, m_Lasting;

	FIELDS()
};

}
