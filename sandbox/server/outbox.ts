import type { Clock } from './clock.ts';
import { iso } from './clock.ts';

/** A mail or text message that a real backend would send. */
interface Message {
  id: number;
  time: string;
  kind: 'mail' | 'sms';
  to: string;
  subject: string;
  text: string;
  /** The sign-in code that the text holds. */
  code?: string;
}

export interface Outbox {
  send(message: Omit<Message, 'id' | 'time'>): Message;
  /** Oldest first; with an address, only what went there. */
  messages(to?: string): Message[];
  last(to: string): Message | undefined;
  clear(): void;
}

export function createOutbox(clock: Clock): Outbox {
  let sent: Message[] = [];
  let count = 0;
  const messages = (to?: string) => sent.filter((message) => to === undefined || message.to === to);
  return {
    send(message) {
      count += 1;
      const whole = { id: count, time: iso(clock.now()), ...message };
      sent.push(whole);
      return whole;
    },
    messages,
    last: (to) => messages(to).at(-1),
    clear() {
      sent = [];
    },
  };
}
