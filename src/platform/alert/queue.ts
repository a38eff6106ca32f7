import type { Alert, AskAlert, PresentAlert, ShowAlert } from './types';

interface Turn {
  alert: Alert;
  /** Earlier alerts with the same words. */
  replaced: Alert[];
}

/** For how many milliseconds an alert with `isUnasked` ignores taps. */
export const UNASKED_TIME = 500;

const wordsOf = ({ title, message, buttons }: Alert) =>
  JSON.stringify([title, message ?? '', buttons.map(({ text }) => text)]);

/** Shows one alert at a time: Android drops the open one when a second comes. */
export function createAlerts(present: PresentAlert) {
  const turns: Turn[] = [];
  let shown: Turn | undefined;
  const laterSteps: (() => void)[] = [];

  function showNext() {
    const [turn] = turns;
    if (!turn) for (const step of laterSteps.splice(0)) step();
    if (shown || !turn) return;
    shown = turn;
    const onClosed = (pressed?: number) => {
      if (shown !== turn) return;
      // Removed from the queue first, because its button may ask for the same alert again.
      turns.shift();
      shown = undefined;
      try {
        for (const earlier of turn.replaced) earlier.onDismiss?.();
        if (pressed === undefined) turn.alert.onDismiss?.();
        else turn.alert.buttons[pressed]?.onPress?.();
      } finally {
        showNext();
      }
    };
    if (turn.alert.isWanted?.() === false) onClosed();
    else present(turn.alert, onClosed);
  }

  const showAlert: ShowAlert = (title, message, buttons, options) => {
    const alert = {
      title,
      message,
      buttons: buttons?.length ? buttons : [{ text: 'OK' }],
      ...options,
    };
    const same = turns.find((turn) => wordsOf(turn.alert) === wordsOf(alert));
    if (same) {
      same.replaced.push(same.alert);
      same.alert = alert;
    } else {
      turns.push({ alert, replaced: [] });
    }
    showNext();
  };

  const askAlert: AskAlert = (title, message, choices, options) =>
    new Promise((resolve) =>
      showAlert(
        title,
        message,
        choices.map(({ answer, ...button }) => ({ ...button, onPress: () => resolve(answer) })),
        { ...options, onDismiss: () => resolve(undefined) },
      ),
    );

  /** Whether an alert is open or waiting. */
  const hasAlert = () => turns.length > 0;

  /** Runs the step once no alert is open. For steps that focus a field, which is impossible below an alert. */
  const afterAlerts = (step: () => void) => {
    if (hasAlert()) laterSteps.push(step);
    else step();
  };

  return { showAlert, askAlert, hasAlert, afterAlerts };
}
