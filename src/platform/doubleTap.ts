/** Longer than the pause between the two taps of a double tap. */
export const SETTLING_TIME = 500;
/** The same under a finger that has just pressed: what it has set off may take its time to slide in or to be answered. */
export const LONG_SETTLING_TIME = 800;

const listeners = new Set<() => void>();
let changes = 0;

/** What the rider has in sight, as far as no view knows it by itself. */
export const sight = {
  /** Something begins to lie over something else, or to go: a sheet, an alert, another app. */
  change() {
    changes += 1;
    for (const listener of [...listeners]) listener();
  },
  changes: () => changes,
  subscribe(listener: () => void) {
    listeners.add(listener);
    return () => void listeners.delete(listener);
  },
};

/** Shows a window of the platform's own. It takes its time to come and to go, and both can be tapped through. */
export async function showOver<Result>(show: () => Promise<Result>): Promise<Result> {
  sight.change();
  try {
    return await show();
  } finally {
    sight.change();
  }
}
