// Stops the app's polls and time limits after a file's last test.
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
