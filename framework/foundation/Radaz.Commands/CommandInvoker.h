#pragma once
#include <Radaz.Types/Errors.h>
#include <Radaz.Types/IDisposable.h>
#include <engine/core/Event.h>
#include <memory>
#include <vector>

namespace Radaz::Commands
{

// One change that can be done and undone.
class ICommand : public Types::IDisposable
{
public:
	virtual void Execute() = 0;
	virtual void Revert() = 0;
};

// One that goes on working after the call and tells when it is done. The invoker doesn't wait for it.
class IAsyncCommand : public ICommand
{
public:
	Event<IAsyncCommand&> Executed, Reverted;
};

class ICommandInvoker
{
public:
	virtual ~ICommandInvoker() = default;
	virtual bool HasNext() const = 0;
	virtual bool HasPrevious() const = 0;
	virtual void Clear() = 0;
	virtual void Execute(std::shared_ptr<ICommand> command) = 0;
	virtual std::shared_ptr<ICommand> ExecuteNext() = 0;    // redo; none when there is nothing to redo
	virtual std::shared_ptr<ICommand> RevertPrevious() = 0; // undo
};

// Does commands and remembers them, for undo and redo without limit.
class CommandInvoker final : public ICommandInvoker
{
public:
	bool HasNext() const override { return !_next.empty(); }
	bool HasPrevious() const override { return !_previous.empty(); }
	void Clear() override; // and disposes of them
	void Execute(std::shared_ptr<ICommand> command) override;
	std::shared_ptr<ICommand> ExecuteNext() override;
	std::shared_ptr<ICommand> RevertPrevious() override;

private:
	std::vector<std::shared_ptr<ICommand>> _next, _previous; // the next one to be taken last
};

// Sets one value on one receiver and can put the old one back, as it was when the command was last done.
template <class Receiver, class Value>
class SetValueCommand : public ICommand
{
public:
	void Execute() final
	{
		_previousValue = GetValue(GivenReceiver());
		SetValue(GivenReceiver(), _nextValue);
	}
	void Revert() final { SetValue(GivenReceiver(), _previousValue); }
	void Dispose() override
	{
		_receiver = nullptr;
		_nextValue = _previousValue = Value();
	}

protected:
	SetValueCommand(Receiver* receiver, Value value) : _receiver(receiver), _nextValue(std::move(value)) { GivenReceiver(); }

	virtual Value GetValue(Receiver& receiver) = 0;
	virtual void SetValue(Receiver& receiver, const Value& value) = 0;

private:
	using Handle = std::conditional_t<std::is_base_of_v<Object, Receiver>, Ref<Receiver>, Receiver*>;

	Receiver& GivenReceiver() const // there is none after Dispose, or after its own end
	{
		if (!_receiver) throw ArgumentNullError("receiver");
		return *_receiver;
	}

	Handle _receiver;
	Value _nextValue;
	Value _previousValue{};
};

// The same through two functions, for values that are not public.
template <class Receiver, class Value>
class SetPrivateValueCommand final : public SetValueCommand<Receiver, Value>
{
public:
	SetPrivateValueCommand(Receiver* receiver, Value value, std::function<Value()> getter, std::function<void(const Value&)> setter)
		: SetValueCommand<Receiver, Value>(receiver, std::move(value)), _getter(std::move(getter)), _setter(std::move(setter))
	{
		if (!_getter) throw ArgumentNullError("getter");
		if (!_setter) throw ArgumentNullError("setter");
	}

	void Dispose() override
	{
		SetValueCommand<Receiver, Value>::Dispose();
		_getter = nullptr;
		_setter = nullptr;
	}

protected:
	Value GetValue(Receiver&) override { return _getter(); }
	void SetValue(Receiver&, const Value& value) override { _setter(value); }

private:
	std::function<Value()> _getter;
	std::function<void(const Value&)> _setter;
};

}
