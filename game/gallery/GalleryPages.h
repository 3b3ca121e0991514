#pragma once
#include "PushButton.h"
#include <engine/core/Scenes.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

// Shows one scene after the other: swipe, press the arrow keys or tap the arrows. Pages keep the shape they are made for, and
// the bar with their title stands below them.
class GalleryPages : public Component
{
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

	void Turn(int by);
	void Show();
	void FitToScreen();
	void ReadSwipe();

	std::vector<Page> m_Pages;
	Ref<Camera> m_Camera; // sees the bar
	Ref<TextMesh> m_Title;
	Ref<PushButton> m_Previous, m_Next;

	int m_Current = 0;
	Ref<Scene> m_Shown;
	glm::ivec2 m_FittedTo{0};
	glm::vec2 m_PressedAt{0};

	FIELDS(m_Pages, m_Camera, m_Title, m_Previous, m_Next)
};

}
