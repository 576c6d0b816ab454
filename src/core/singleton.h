// The two kinds of service of which there is one. Both are reached by Service::getInstance(). Main thread
// only.
#pragma once
#include <cassert>

// What a logout and the program's end reach.
class SingletonBase {
public:
    SingletonBase();
    SingletonBase(const SingletonBase&) = delete;
    virtual ~SingletonBase();

    virtual void OnLogoutClear() {}

    // The program ends: stops and joins the service's threads, while all that they read still exists.
    virtual void stopThreads() {}
};

class SingletonManager {
public:
    // Both call the eager services in the order in which they were made.
    static void OnLogout();
    static void stopThreads();

    // Ends the lazy services, the youngest first. The next user makes a new one.
    static void DestroyLazy();
    static void onDestroyLazy(void (*destroy)());
};

// Eager: NRSingle makes it at the start, in a fixed order, and owns it.
template <class Service>
class SingletonPtr : public SingletonBase {
public:
    static Service& getInstance() {
        assert(m_pMySelf);
        return static_cast<Service&>(*m_pMySelf);
    }

    static bool exists() { return m_pMySelf; }

protected:
    SingletonPtr() { m_pMySelf = this; }

    ~SingletonPtr() override { m_pMySelf = nullptr; }

private:
    static inline SingletonPtr* m_pMySelf = nullptr;
};

// Lazy: made by its first user, and not told of a logout.
template <class Service>
class SingletonPtr2 {
public:
    SingletonPtr2(const SingletonPtr2&) = delete;

    static Service& getInstance() {
        if (!m_pMySelf) {
            new Service;
            SingletonManager::onDestroyLazy([] { delete m_pMySelf; });
        }
        return static_cast<Service&>(*m_pMySelf);
    }

    static bool exists() { return m_pMySelf; }

protected:
    SingletonPtr2() { m_pMySelf = this; }

    virtual ~SingletonPtr2() { m_pMySelf = nullptr; }

private:
    static inline SingletonPtr2* m_pMySelf = nullptr;
};
