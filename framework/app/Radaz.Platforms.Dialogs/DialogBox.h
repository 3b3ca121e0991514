#pragma once
#include <Radaz.UI.Components/ButtonLook.h>
#include <Radaz.UI.Components/UIButton.h>
#include <engine/core/Geometry.h>
#include <engine/core/PerRun.h>
#include <engine/drawing/Camera.h>
#include <optional>

namespace Engine { struct Touch; }

namespace Radaz::Platforms::Dialogs
{

// A question or a notice above everything else, in the place of a phone's own dialogs. It needs nothing but the engine: it
// can say why the app doesn't start, and it answers fingers also while screens change or time stands still.
//
//     DialogBox::Show({.message = "Do you really want to leave the show?", .buttons = {"OK", "No"}}, [](int button) { ... });
//
// Boxes wait for each other. Those that say the same are shown once, and all of them get the answer. The buttons are objects
// named Answer0, Answer1, ..., for scripts.
class DialogBox : public Component
{
public:
	struct Content
	{
		std::string title, message;
		std::vector<std::string> buttons; // the first one is what the player most likely wants
		bool isCancellable = false;       // by the back key, a cross, or a tap beside it
		bool darkens = true;              // what lies behind it

		bool operator==(const Content&) const = default;
	};

	static constexpr int Cancelled = -1;

	static int Show(Content content, std::function<void(int button)> onAnswer); // answers the box's number
	static void Hide(int number); // nobody is told
	static int Waiting();         // how many there are, with the one that is shown

	// What the one that is shown covers, in units from the screen's middle, and its first button.
	struct Places
	{
		Rectangle box, firstButton;
	};
	static std::optional<Places> Shown();

protected:
	void OnWake() override;
	void OnDestroy() override;
	void OnFrame() override;

private:
	struct Request
	{
		int number;
		Content content;
		std::function<void(int)> onAnswer;
	};
	struct State
	{
		std::vector<Request> requests; // the first one is shown
		int lastNumber = 0;
		Ref<DialogBox> box;
	};

	static void ShowNext();
	static void Answer(int button);

	void Fill(const Content& content);
	UI::Components::UIButton* AddButton(const UI::Components::ButtonLook& like, glm::vec2 place, int index, int count);
	void TakeInput();
	void StopListening();
	void FollowFinger(const Touch& touch);
	UI::Components::UIButton* ButtonAt(glm::vec2 place) const;
	void ShowOpened();

	static inline PerRun<State> s_State;

	Ref<Camera> m_Camera;
	Ref<MeshRenderer> m_Veil;
	Ref<SceneObject> m_Panel, m_Host;
	Ref<Sprites::Plate> m_Paper, m_Sign;
	Ref<TextMesh> m_Title, m_Message;
	Ref<UI::Components::ButtonLook> m_Single, m_Half; // the buttons are copies of these: one alone, or one of two
	Ref<UI::Components::UIButton> m_Close;

	Content m_Content;
	std::vector<Ref<UI::Components::UIButton>> m_Buttons;
	Ref<UI::Components::UIButton> m_Held;
	int m_Finger = -1;
	float m_Opened = 0; // seconds; it leaves backwards
	bool m_IsLeaving = false, m_IsListening = true;

	FIELDS(m_Camera, m_Veil, m_Panel, m_Host, m_Paper, m_Sign, m_Title, m_Message, m_Single, m_Half, m_Close)
};

}
