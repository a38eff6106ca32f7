/*
 * Builds the tutorials of one tenant and holds them for as long as the returned object lives. Each
 * call of createTutorials starts a list of its own from the tenant's slug, reading the shared
 * slides in howToRide. After that the list changes as a whole through replace, and list hands out
 * whatever is held at that moment.
 */
import type { World } from '../world.ts';

/**
 * The shape in which tutorials are listed and replaced. The ones built here have one trigger each
 * and a picture on every slide, but a list given to replace may hold several triggers and slides
 * without an image.
 */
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
 * The picture is a bare file name such as 'park': tutorial adds the folder and the .png.
 */
type Sample = [picture: string, title: string, description: string];

/**
 * Fills in the defaults and spreads the extra fields last, so that they win. For example, id 1
 * with 'MENU_LINK', howToRide and singleView false gives the trigger ['MENU_LINK'], four slides
 * and singleView false, while the other flags stay false. The first image becomes
 * '{origin}/public/tutorials/find.png': {origin} has no dollar sign, so it stays in the text as a
 * placeholder.
 */
const tutorial = (
  id: number,
  trigger: string,
  slides: Sample[],
  more: Partial<Tutorial> = {},
): Tutorial => ({
  id,
  trigger: [trigger],
  slides: slides.map(([picture, title, description]) => ({
    title,
    description,
    image: `{origin}/public/tutorials/${picture}.png`,
  })),
  vehicleCategoryIds: [],
  singleView: true,
  doNotShowAgain: false,
  customerSupport: false,
  ...more,
});

const MOPED = 11;

/**
 * The order counts, because createTutorials cuts this list by position: slice(1, 2) is the reserve
 * slide, slice(2) is ride and park, slice(3) is park alone. A slide added or moved here shifts
 * what those tutorials show.
 */
const howToRide: Sample[] = [
  [
    'find',
    'Find one nearby',
    'Every pin is a vehicle you can take right now. Tap it to see price and charge.',
  ],
  ['reserve', 'Hold it for a while', 'Reserve, and nobody else can take it while you walk there.'],
  [
    'ride',
    'Ride',
    'Unlock with one tap. Helmet on, one person per vehicle, no riding on sidewalks.',
  ],
  ['park', 'Park with care', 'Leave room for wheelchairs and strollers, take a photo, done.'],
];

/**
 * Every tenant has a guide in the menu. One also shows one at each occasion, another before each
 * step of a moped's ride.
 */
export function createTutorials({ tenant }: World) {
  // Held in a variable that replace can reassign. The slides have to be read as a sequence here,
  // so this one turns singleView off.
  let tutorials = [tutorial(1, 'MENU_LINK', howToRide, { singleView: false })];
  if (tenant.slug === 'harbour') {
    // These come after the menu guide, with ids that go on from it. The first rental shows the
    // last two slides of howToRide, ride and park.
    tutorials.push(
      tutorial(2, 'APP_START', [
        ['find', 'Welcome to the harbour', 'Wheels for every quay and alley.'],
      ]),
      tutorial(3, 'SIGNUP', [['ride', 'Good to have you', 'Your first five euros are on us.']]),
      tutorial(4, 'FIRST_RENTAL', howToRide.slice(2)),
      tutorial(5, 'MENU', [
        ['unlock', 'Your account', 'Here you find help, your data and your rides.'],
      ]),
    );
  }
  if (tenant.slug === 'summit') {
    const vehicleCategoryIds = [MOPED];
    // Shared by the tutorials for starting and ending a rental. The one for reservations takes
    // just the category, so it keeps the defaults: singleView true and doNotShowAgain false.
    const untilTicked = { vehicleCategoryIds, singleView: false, doNotShowAgain: true };
    tutorials.push(
      tutorial(6, 'START_RESERVATION', howToRide.slice(1, 2), { vehicleCategoryIds }),
      tutorial(7, 'START_RENTAL', howToRide.slice(2), { ...untilTicked, customerSupport: true }),
      tutorial(8, 'END_RENTAL', howToRide.slice(3), untilTicked),
    );
  }
  // Both functions work on the same variable, so list returns the new tutorials right after a
  // replace.
  return {
    list: () => tutorials,
    // Keeps the given array itself, not a copy, and drops the tutorials built above. There is no
    // way back to them except a new call of createTutorials.
    replace(list: Tutorial[]) {
      tutorials = list;
    },
  };
}
