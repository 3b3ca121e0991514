#pragma once

namespace Engine
{

// A component that has more to do when a clip has changed one of its fields, such as taking another picture.
struct IAnimatedFields
{
	virtual ~IAnimatedFields() = default;
	virtual void OnFieldsAnimated() = 0;
};

}
