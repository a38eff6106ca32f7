import { showStandIn } from '../standIn/index.web';
import type { DeviceCalendar } from './types';

export const deviceCalendar: DeviceCalendar = {
  async offerEvent({ title, startDate, endDate }) {
    await showStandIn({
      service: 'Calendar',
      details: { Title: title, Start: startDate, End: endDate },
      choices: [{ text: 'Save', kind: 'main', answer: () => true }],
    });
  },
};
