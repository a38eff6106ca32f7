import { attributes } from '../../../sandbox/city/catalogue';

/** A search for a vehicle with a roof rack, which no city car has. */
export const roofRack = attributes.map((group) => ({
  ...group,
  selectionType: 'CHECKBOX' as const,
  filterType: 'ALL' as const,
  attributes: group.attributes.map((each) => ({ ...each, selected: each.name === 'Roof rack' })),
}));
