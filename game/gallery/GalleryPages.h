#pragma once
#include <engine/core/Scenes.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

// Shows one scene after the other under a title: swipe, press the arrow keys or tap the arrows.
class GalleryPages : public Component
{
public:
	void Turn(int by);

protected:
	void OnStart() override { Show(); }
	void OnFrame() override;

private:
	struct Page
	{
		std::string scene;
		std::string title;
		FIELDS(scene, title)
	};

	void Show();
	void ReadFinger();

	std::vector<Page> m_Pages;
	Ref<TextMesh> m_Title;
	Ref<SceneObject> m_Previous, m_Next;
	int m_Current = 0;
	Ref<Scene> m_Shown;
	glm::vec2 m_PressedAt{0};

	FIELDS(m_Pages, m_Title, m_Previous, m_Next, m_Current)
	METHODS(Turn)
};

}
