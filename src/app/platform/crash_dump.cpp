// What runs after the crash allocates nothing and uses neither stdio nor the log, whose locks the crashed
// thread may hold.
#include "app/platform/crash_dump.h"

#include <dlfcn.h>
#include <execinfo.h>
#include <fcntl.h>
#include <link.h>
#include <signal.h>
#include <sys/mman.h>
#include <ucontext.h>
#include <unistd.h>

#include <algorithm>
#include <atomic>
#include <charconv>
#include <climits>
#include <ctime>
#include <mutex>
#include <span>
#include <string_view>

#include "engine/core/app.h"

namespace {

constexpr int SIGNALS[] = {SIGSEGV, SIGBUS, SIGILL, SIGFPE, SIGABRT, SIGTRAP};
constexpr int MOST_FRAMES = 64;
constexpr size_t SPARE_STACK_BYTES = 128 * 1024;

struct Hex {
    uintptr_t value;
};

// A text in a buffer of its own; what does not fit is cut.
class Line {
public:
    Line& operator<<(std::string_view text) {
        length += text.copy(letters + length, PATH_MAX - length);
        return *this;
    }

    Line& operator<<(long number) { return add(number, 10); }

    Line& operator<<(Hex number) { return (*this << "0x").add(number.value, 16); }

    const char* text() const { return letters; }

    bool writeTo(int file) const { return write(file, letters, length) == ssize_t(length); }

private:
    char letters[PATH_MAX + 1] = {};
    size_t length = 0;

    template <class Number>
    Line& add(Number number, int base) {
        char digits[24];
        return *this << std::string_view(digits, std::to_chars(digits, std::end(digits), number, base).ptr);
    }
};

Line dumpFolder;
char programPath[PATH_MAX];
struct sigaction earlierHandlers[NSIG];

// A Java machine causes faults on purpose, to find null references and to stop its threads. A phone's takes
// them before any handler sees them; a desktop's has to be asked. Not 0 when the signal was one of its own.
int (*askJavaMachine)(int number, siginfo_t* signal, void* context, int abortIfNot) = nullptr;

// Writes the registers, and gives the address of the instruction that crashed.
uintptr_t writeRegisters(int file, const mcontext_t& machine) {
    Line line;
    line << "\nregisters:\n";
#if defined(__x86_64__)
    constexpr const char* NAMES[] = {"r8", "r9", "r10", "r11", "r12", "r13", "r14", "r15", "rdi", "rsi",
        "rbp", "rbx", "rdx", "rax", "rcx", "rsp", "rip", "flags"};
    for (size_t i = 0; i < std::size(NAMES); ++i)
        line << NAMES[i] << " " << Hex{uintptr_t(machine.gregs[i])} << "\n";
    const uintptr_t place = machine.gregs[REG_RIP];
#elif defined(__aarch64__)
    for (long i = 0; i < std::ssize(machine.regs); ++i)
        line << "x" << i << " " << Hex{machine.regs[i]} << "\n";
    line << "sp " << Hex{machine.sp} << "\npc " << Hex{machine.pc} << "\n";
    const uintptr_t place = machine.pc;
#else
#error "name this processor's registers"
#endif
    line.writeTo(file);
    return place;
}

template <class Visit>
void forEachModule(Visit visit) {
    const auto call = [](dl_phdr_info* module, size_t, void* visit) {
        (*static_cast<Visit*>(visit))(*module, *module->dlpi_name ? module->dlpi_name : programPath);
        return 0;
    };
    dl_iterate_phdr(call, &visit);
}

bool holds(const dl_phdr_info& module, uintptr_t address) {
    return std::ranges::any_of(std::span(module.dlpi_phdr, module.dlpi_phnum), [&](const auto& segment) {
        return segment.p_type == PT_LOAD && address - module.dlpi_addr - segment.p_vaddr < segment.p_memsz;
    });
}

void writeFrame(int file, long number, uintptr_t address) {
    Line line;
    line << "#" << number << " " << Hex{address};
    forEachModule([&](const dl_phdr_info& module, const char* path) {
        if (holds(module, address)) line << " " << path << " " << Hex{address - module.dlpi_addr};
    });
    (line << "\n").writeTo(file);
}

void writeStack(int file, uintptr_t place) {
    (Line() << "\nstack:\n").writeTo(file);
    writeFrame(file, 0, place);

    void* frames[MOST_FRAMES];
    void** const end = frames + backtrace(frames, MOST_FRAMES);
    void** const crashed =
        std::find(frames, end, reinterpret_cast<void*>(place));  // before it lies this handler
    long number = 0;
    // A frame holds the address to return to; the byte before it belongs to the call.
    for (void* frame : std::span(crashed == end ? frames : crashed + 1, end))
        writeFrame(file, ++number, reinterpret_cast<uintptr_t>(frame) - 1);
}

void writeModules(int file) {
    (Line() << "\nmodules:\n").writeTo(file);
    forEachModule([&](const dl_phdr_info& module, const char* path) {
        (Line() << Hex{module.dlpi_addr} << " " << path << "\n").writeTo(file);
    });
}

void DumpCallback(const Line& path) {
    (Line() << "Dump path: " << path.text() << "\n").writeTo(STDERR_FILENO);
}

void writeDump(const siginfo_t& signal, const ucontext_t& context) {
    Line path = dumpFolder;
    path << "/crash-" << time(nullptr) << "-" << getpid() << ".dmp";
    const int file = open(path.text(), O_WRONLY | O_CREAT | O_EXCL | O_CLOEXEC, S_IRUSR | S_IWUSR);
    if (file < 0) return;
    (Line() << "signal " << signal.si_signo << "\ncode " << signal.si_code << "\naddress "
            << Hex{reinterpret_cast<uintptr_t>(signal.si_addr)} << "\nthread " << gettid() << "\n")
        .writeTo(file);
    writeStack(file, writeRegisters(file, context.uc_mcontext));
    writeModules(file);
    close(file);
    DumpCallback(path);
}

void onCrash(int number, siginfo_t* signal, void* context) {
    if (askJavaMachine && number != SIGABRT && askJavaMachine(number, signal, context, false)) return;
    static std::atomic_flag dumping;
    while (dumping.test_and_set()) sleep(1);  // another thread has crashed too: let it finish
    writeDump(*signal, *static_cast<ucontext_t*>(context));
    for (const int each : SIGNALS) sigaction(each, &earlierHandlers[each], nullptr);
    dumping.clear();
    // A fault comes again by itself when this returns; a signal that was sent, or a trap, does not.
    if (signal->si_code <= 0 || number == SIGTRAP) raise(number);
}

// So that a thread whose stack has overflowed can still write the dump.
void giveThreadASpareStack() {
    stack_t stack;
    if (sigaltstack(nullptr, &stack) != 0 || !(stack.ss_flags & SS_DISABLE)) return;
    void* memory =
        mmap(nullptr, SPARE_STACK_BYTES, PROT_READ | PROT_WRITE, MAP_PRIVATE | MAP_ANONYMOUS, -1, 0);
    stack = {.ss_sp = memory, .ss_size = SPARE_STACK_BYTES};
    if (memory != MAP_FAILED) sigaltstack(&stack, nullptr);
}

void installHandlers() {
    if (readlink("/proc/self/exe", programPath, sizeof programPath - 1) < 0) programPath[0] = '?';
    void* frame;
    backtrace(&frame, 1);  // its first call loads a library
    if (void* machine = dlopen("libjvm.so", RTLD_LAZY | RTLD_NOLOAD))
        askJavaMachine =
            reinterpret_cast<decltype(askJavaMachine)>(dlsym(machine, "JVM_handle_linux_signal"));

    struct sigaction action = {};
    action.sa_sigaction = onCrash;
    action.sa_flags = SA_SIGINFO | SA_ONSTACK;
    sigfillset(&action.sa_mask);
    for (const int number : SIGNALS) sigaction(number, &action, &earlierHandlers[number]);
}

}  // namespace

void setUpCrashDumps(const std::string& folder) {
    static std::once_flag installed;
    dumpFolder = Line() << folder;
    std::call_once(installed, installHandlers);
    giveThreadASpareStack();
    app().post(giveThreadASpareStack);
}
