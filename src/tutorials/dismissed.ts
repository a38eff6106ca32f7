import { DONT_SHOW_AGAIN_PREFIX } from '@/core/constants';
import type { TutorialDefinition } from '@/core/records/tutorial';
import { recall, remember } from '@/core/utils/recall';

type Identified = Pick<TutorialDefinition, 'id'>;

const SEPARATOR = ', ';

/** Answers with a check for tutorials that are hidden for good on this device, for every rider. */
export async function readDismissed(): Promise<(tutorial: Identified) => boolean> {
  const ids = ((await recall(DONT_SHOW_AGAIN_PREFIX)) ?? '').split(SEPARATOR);
  return ({ id }) => ids.includes(String(id));
}

export async function dismissTutorial({ id }: Identified): Promise<void> {
  const held = await recall(DONT_SHOW_AGAIN_PREFIX);
  await remember(DONT_SHOW_AGAIN_PREFIX, held ? `${held}${SEPARATOR}${id}` : String(id));
}
