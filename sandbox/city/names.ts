/*
 * Puts names together from a word and an ending that suits the kind of street. Each function
 * returned by `createStreetNames` remembers what it has given out, so names are unique per
 * function, and they depend on the random sequence and the order of calls.
 */
import { pick, type Random } from './geometry.ts';

const words =
  `Acorn Alder Amber Anchor Apple Archer Ash Aspen Baker Barley Basket Beacon Bee Beech Birch
Blackbird Bluebell Bobbin Bramble Briar Brook Buckle Candle Cedar Chalk Cherry Chestnut Cinnamon
Clover Cobbler Compass Cooper Copper Cork Cornflower Crane Cricket Curlew Dahlia Daisy Dove Elder Elm Ember
Fable Falcon Feather Fennel Fern Fiddler Finch Flint Foxglove Garnet Ginger Glover Goldsmith Gorse
Grain Granary Hazel Heather Hedgehog Hemlock Hickory Holly Honey Hornbeam Iris Ivory Ivy Jasmine
Juniper Kettle Kite Ladder Larch Lark Laurel Lavender Lemon Lilac Linden Linnet Loom Magpie Maple
Marigold Marten Meadow Mint Mistletoe Moss Mulberry Nettle Nightingale Nutmeg Oak Olive Orchid Osprey
Otter Owl Parsley Pebble Pepper Periwinkle Pewter Pine Plover Plum Poppy Potter Primrose Quill Quince
Rabbit Raven Reed Robin Rose Rosemary Rowan Rush Saddler Saffron Sage Sailmaker Sandpiper Shepherd
Silver Slate Sorrel Sparrow Spindle Starling Stork Sundial Swift Sycamore Tallow Tanner Thimble
Thistle Thrush Thyme Timber Tinker Tulip Turner Violet Wagon Walnut Weaver Wheelwright Willowherb
Windmill Wren Yarrow Yew`.split(/\s+/);

/**
 * Repeated endings weigh the choice: 'Street' fills three of seven places for a street.
 */
const endings = {
  collector: ['Road', 'Avenue', 'Road', 'Parade'],
  street: ['Street', 'Street', 'Street', 'Road', 'Place', 'Row', 'Way'],
  lane: ['Lane', 'Lane', 'Row', 'Court', 'Alley', 'Walk'],
};

/** Street names that never come twice within one city. */
export function createStreetNames(random: Random, taken: Iterable<string>) {
  // A copy: the caller's collection stays unchanged, and names added to it later are not seen
  // here.
  const used = new Set(taken);
  return (kind: keyof typeof endings): string => {
    for (let tries = 0; tries < 40; tries++) {
      const name = `${pick(random, words)} ${pick(random, endings[kind])}`;
      if (!used.has(name)) {
        used.add(name);
        return name;
      }
    }
    // After forty clashes a second word widens the choice. This loop has no limit and ends only
    // with an unused name.
    for (;;) {
      const name = `${pick(random, words)} ${pick(random, words)} ${pick(random, endings[kind])}`;
      if (!used.has(name)) {
        used.add(name);
        return name;
      }
    }
  };
}
