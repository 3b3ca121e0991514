#pragma once
#include <engine/core/Scenes.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

// Shows one scene after the other: swipe, press the arrow keys or tap the arrows. Pages keep the shape they are made for, and
// the title and the arrows stand below them.
class GalleryPages : public Component
{
public:
	void Turn(int by);

protected:
	void OnStart() override;
	void OnFrame() override;

private:
	struct Page
	{
		std::string scene;
		std::string title;
		FIELDS(scene, title)
	};

	void Show();
	void FitToScreen();
	void ReadFinger();

	std::vector<Page> m_Pages;
	Ref<TextMesh> m_Title;
	Ref<SceneObject> m_Bar, m_Previous, m_Next;
	int m_Current = 0;
	Ref<Scene> m_Shown;
	glm::ivec2 m_FittedTo{0};
	glm::vec2 m_PressedAt{0};

	FIELDS(m_Pages, m_Title, m_Bar, m_Previous, m_Next, m_Current)
	METHODS(Turn)
};

}
