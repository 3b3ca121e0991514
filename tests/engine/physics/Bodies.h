#pragma once
#include "TestRun.h"
#include <engine/physics/Contact.h>

// Writes down what its object is told about others.
class Witness : public Component
{
public:
	std::vector<std::string> told;
	std::vector<Contact> contacts;
	std::function<void()> onContact;

protected:
	void OnTriggerEnter(Collider& other) override { told.push_back("enter " + other.Name()); }
	void OnTriggerExit(Collider& other) override { told.push_back("exit " + other.Name()); }
	void OnContactEnd(const Contact& contact) override { told.push_back("end " + contact.other.Name()); }
	void OnContactBegin(const Contact& contact) override
	{
		told.push_back("begin " + contact.other.Name());
		contacts.push_back(contact);
		if (onContact) onContact();
	}
};

template <class ColliderType, class BodyType = void> SceneObject* Put(const char* name, glm::vec3 position)
{
	SceneObject* object = SceneObject::New(name);
	object->SetPosition(position);
	object->Add<ColliderType>();
	if constexpr (!std::is_void_v<BodyType>) object->Add<BodyType>();
	return object;
}
