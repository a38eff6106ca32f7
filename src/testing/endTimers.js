// The app goes on after a file's last test: pollers, time limits. Whatever still waits then must not run any more.
const waiting = new Set();

for (const name of ['setInterval', 'setTimeout']) {
  const start = globalThis[name];
  globalThis[name] = (...parameters) => {
    const timer = start(...parameters);
    waiting.add(timer);
    return timer;
  };
}

afterAll(() => {
  for (const timer of waiting) clearTimeout(timer);
});
