// Simulates outside kits in the browser. There is no file for phones, so that no phone's app can contain it.
import { add, openDialog } from '../dialog/index.web';
import { addChat } from './chat.web';
import { standInStyles } from './styles';
import type { StandIn, StandInChoice } from './types';

export { askSandbox } from './askSandbox.web';

function addDetails(card: HTMLElement, details: Record<string, string>) {
  const list = add(card, 'dl');
  for (const [label, value] of Object.entries(details)) {
    add(list, 'dt', { textContent: label });
    add(list, 'dd', { textContent: value });
  }
}

/**
 * Builds the form and returns a function that tells whether an answer is still awaited, which the
 * dialog needs before it lets the rider cancel. Only an answer that returns reaches `end`; one
 * that throws leaves its message in the alert and the form ready for another try.
 */
function addChoices<Result, Name extends string>(
  card: HTMLElement,
  { fields = [], choices = [] }: StandIn<Result, Name>,
  end: (result: Result) => void,
) {
  const form = add(card, 'form', { noValidate: true });
  const problem = add(form, 'p', { className: 'problem' });
  problem.setAttribute('role', 'alert');
  const typed = {} as Record<Name, string>;
  const isBusy = () => form.getAttribute('aria-busy') === 'true';

  const choose = async ({ answer }: StandInChoice<Result, Name>) => {
    // The buttons are dimmed while busy but not disabled, so a second press still arrives here and
    // would call `answer` again.
    if (isBusy()) return;
    form.setAttribute('aria-busy', 'true');
    problem.textContent = '';
    try {
      end(await answer(typed));
    } catch (error) {
      problem.textContent = error instanceof Error ? error.message : String(error);
    } finally {
      form.setAttribute('aria-busy', 'false');
    }
  };

  const addFields = () => {
    for (const { name, label, value = '', ...hints } of fields) {
      // Stored before any typing, so that `answer` finds a text, empty unless `value` is given,
      // for a field that the rider never touches.
      typed[name] = value;
      const caption = add(form, 'label', { textContent: label });
      const input = add(caption, 'input', { ...hints, value, autocomplete: 'off' });
      input.addEventListener('input', () => {
        typed[name] = input.value.trim();
      });
    }
    // Moves the alert, which was added to the form first, to just below the fields.
    form.append(problem);
  };

  const main = choices.find(({ kind }) => kind === 'main');
  if (!main) addFields();
  for (const choice of choices) {
    // With choices A, main and B, the form reads A, fields, alert, main, B.
    if (choice === main) addFields();
    const button = add(form, 'button', {
      type: choice === main ? 'submit' : 'button',
      className: choice.kind ?? '',
      textContent: choice.text,
    });
    if (choice.note) add(button, 'small', { textContent: choice.note });
    // The main button submits the form instead, so that its press and the Enter key take the same
    // path through the listener below.
    if (choice !== main) button.addEventListener('click', () => choose(choice));
  }
  form.addEventListener('submit', (event) => {
    event.preventDefault();
    if (main) void choose(main);
  });
  return isBusy;
}

/**
 * Simulates an outside service in a dialog. Resolves with the answer that the rider chooses, or undefined if they
 * cancel.
 */
export function showStandIn<const Result = never, Name extends string = never>(
  standIn: StandIn<Result, Name>,
): Promise<Result | undefined> {
  const { service, message, details, choices, chat, cancelText = 'Cancel' } = standIn;
  return new Promise((resolve) => {
    const end = (result?: Result) => {
      // `close` is declared further down. That works because `end` runs only after a press or a
      // key, when `openDialog` has returned.
      close();
      resolve(result);
    };
    // Replaced when the dialog has choices. `cancel` reads the variable at the time of the press,
    // so it gets the later function; a dialog with just a chat can be cancelled at any time.
    let isBusy = () => false;
    // Work that the sandbox has begun can't be cancelled.
    const cancel = () => {
      if (!isBusy()) end();
    };
    const close = openDialog({
      role: 'dialog',
      title: service,
      message,
      styles: standInStyles,
      onEscape: cancel,
      fill: (card, texts) => {
        texts.prepend(
          add(texts, 'p', { className: 'badge', textContent: 'Played by the sandbox' }),
        );
        if (details) addDetails(card, details);
        if (chat) addChat(card, chat.partner, chat.reply);
        if (choices) isBusy = addChoices(card, standIn, end);
        add(card, 'button', { className: 'leave', textContent: cancelText, onclick: cancel });
      },
    });
  });
}
