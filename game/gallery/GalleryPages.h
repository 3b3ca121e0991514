#pragma once
#include <Radaz.UI.Components/UIButton.h>
#include <engine/core/Scenes.h>
#include <engine/text/TextMesh.h>

namespace RadazTrovapark::Gallery
{

// Shows one scene after the other: swipe, press the arrow keys or tap the arrows. Pages with a camera of their own keep the
// shape they are made for, above the bar with their title; the others are screens, and fill the window behind it.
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
	Ref<TextMesh> m_Title;
	Ref<Radaz::UI::Components::UIButton> m_Previous, m_Next;

	int m_Current = 0;
	Ref<Scene> m_Shown;
	glm::ivec2 m_FittedTo{0};
	glm::vec2 m_PressedAt{0};
	bool m_IsSwipe = false;

	FIELDS(m_Pages, m_Title, m_Previous, m_Next)
};

}
