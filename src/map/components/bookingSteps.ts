import {
  ADDITIONS_SECTION,
  FIRST_SECTION,
  FLEX_SECTION,
  INFO_SECTION,
  SECOND_SECTION_TYPE,
} from '@/core/constants';

/** The previous step of a booking; steps that the tenant leaves out are skipped. */
export function previousSection(
  section: string,
  screens: { additions: boolean; vehicleTypes: boolean },
): string {
  switch (section) {
    case SECOND_SECTION_TYPE:
    case FLEX_SECTION:
      return FIRST_SECTION;
    case ADDITIONS_SECTION:
      return SECOND_SECTION_TYPE;
    case INFO_SECTION:
      if (screens.additions) return ADDITIONS_SECTION;
      return screens.vehicleTypes ? SECOND_SECTION_TYPE : FIRST_SECTION;
    default:
      return section;
  }
}
