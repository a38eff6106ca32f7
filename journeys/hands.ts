import type { Rider } from '../sandbox/riders/riders.ts';
import type { World } from '../sandbox/world.ts';

/** What a rider does, in a browser or on a mounted phone. Each waits until its control is there. */
export interface Hands {
  /** Kits of other services are played by the stand-in frame in a browser, and by mocks on a phone. */
  on: 'browser' | 'phone';
  press(button: string): Promise<void>;
  type(field: string, text: string): Promise<void>;
  switchOn(name: RegExp): Promise<void>;
  see(text: string | RegExp): Promise<void>;
  seeButton(name: string): Promise<void>;
  closeMenu(): Promise<void>;
  until(holds: () => boolean): Promise<void>;
  /** In a browser: confirms a provider's page, in the app's frame or in the tab that `where` opens. */
  confirmPage?(
    where: 'frame' | (() => Promise<void>),
    fields?: Record<string, string>,
  ): Promise<void>;
}

/** Something that a tenant demands between signing in and the map. */
export interface Gate {
  name: string;
  /** Asks the backend, not the screen, because the map shows for a moment before any gate. */
  isOwed(world: World, rider: Rider): boolean;
  /** A text on the gate's first screen. */
  sign: string | RegExp;
  pass(hands: Hands, world: World, rider: Rider): Promise<void>;
}
