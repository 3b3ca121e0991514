#pragma once
#include <Radaz.Localization/Locales/Locale.h>
#include <Radaz.UI/VUIText.h>
#include <engine/animation/Animator.h>
#include <engine/canvas/Image.h>
#include <engine/canvas/InputField.h>

namespace RadazTrovapark::Gallery
{

// Asks for four digits that it tells in words, again and again. The keys of its keypad write them, and so does the keyboard.
class NumberGate : public Component
{
protected:
	void OnStart() override;

private:
	void Ask();
	void ShowQuestion();
	void OnLocaleUpdated(const Radaz::Localization::Locales::Locale&) { ShowQuestion(); }
	void OnWritten(const std::string& text);
	void Answer(bool isRight);

	Ref<SceneObject> m_Keypad;
	Ref<InputField> m_Field;
	Ref<Image> m_Ring;
	Ref<Radaz::UI::VUIText> m_Title, m_Question;
	Ref<Animator> m_Host;

	std::string m_Digits; // that are wanted

	FIELDS(m_Keypad, m_Field, m_Ring, m_Title, m_Question, m_Host)
};

}
