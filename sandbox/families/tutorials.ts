/*
 * Holds the guides shown to riders, as a list made afresh for each world that asks. The tenant
 * decides what it starts with, and a caller can later swap the whole list. Reading gives the
 * current list itself, not a copy, so changes to it are seen by all who hold it.
 */
import type { World } from '../world.ts';

export interface Tutorial {
  id: number;
  trigger: string[];
  slides: { title: string; description: string; image?: string }[];
  vehicleCategoryIds: number[];
  singleView: boolean;
  doNotShowAgain: boolean;
  customerSupport: boolean;
}

/**
 * The extra fields are spread last and so win over the defaults, even over the id, trigger and
 * slides.
 */
const tutorial = (
  id: number,
  trigger: string,
  slides: [title: string, description: string][],
  more: Partial<Tutorial> = {},
): Tutorial => ({
  id,
  trigger: [trigger],
  slides: slides.map(([title, description]) => ({ title, description })),
  vehicleCategoryIds: [],
  singleView: true,
  doNotShowAgain: false,
  customerSupport: false,
  ...more,
});

const howToRide: [string, string][] = [
  [
    'Find one nearby',
    'Every pin is a vehicle you can take right now. Tap it to see price and charge.',
  ],
  ['Hold it for a while', 'Reserve, and nobody else can take it while you walk there.'],
  ['Ride', 'Unlock with one tap. Helmet on, one person per vehicle, no riding on pavements.'],
  ['Park with care', 'Leave room for wheelchairs and prams, take a photo, done.'],
];

/** Everywhere the rider finds the guide in the menu; one tenant also shows one at every occasion. */
export function createTutorials({ tenant }: World) {
  let tutorials = [tutorial(1, 'MENU_LINK', howToRide, { singleView: false })];
  // The guide for the first rental reuses the last two of the four slides, on riding and parking,
  // since finding and reserving are over by then.
  if (tenant.slug === 'harbour') {
    tutorials.push(
      tutorial(2, 'APP_START', [['Welcome to the harbour', 'Wheels for every quay and alley.']]),
      tutorial(3, 'SIGNUP', [['Good to have you', 'Your first five euros are on us.']]),
      tutorial(4, 'FIRST_RENTAL', howToRide.slice(2)),
      tutorial(5, 'MENU', [['Your account', 'Here you find help, your data and your rides.']]),
    );
  }
  return {
    list: () => tutorials,
    replace(list: Tutorial[]) {
      tutorials = list;
    },
  };
}
