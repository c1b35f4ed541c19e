import type {ReceivedRequest} from '../../service/control';
import {journey} from '../journey';

type Entry = {event?: string; messageId: string; time: number};

/**
 * A page that is left sends its waiting events but gets no response, so the next page sends them again. Their
 * ids show which are the same.
 */
const entriesOf = (requests: ReceivedRequest[]): Entry[] => {
  const entries = new Map<string, Entry>();
  for (const {status, body} of requests) {
    if (status !== 204) continue;
    for (const entry of (body as {batch: Entry[]}).batch)
      if (!entries.has(entry.messageId)) entries.set(entry.messageId, entry);
  }
  return [...entries.values()].filter(({event}) => event !== undefined);
};

journey(
  'analytics events are sent even after a lost connection and a reload',
  async ({open, page, service}) => {
    const received = () => service.requests('POST /analytics');
    const waitUntil = async (condition: () => Promise<boolean>) => {
      while (!(await condition())) await page.waitForTimeout(200);
    };
    await service.unreachable('POST /analytics');
    await open();
    await waitUntil(async () => (await received()).length > 0);
    const firstVisitEndedAt = await page.evaluate(() => Date.now());
    await page.reload();
    await service.clearFaults();

    const starts = async () =>
      entriesOf(await received()).filter(({event}) => event === 'Application Opened');
    await waitUntil(async () => (await starts()).length === 2);
    // The stored event of the first visit may arrive after the event of the second one.
    const isFromFirstVisit = (await starts()).map(({time}) => time <= firstVisitEndedAt);
    if (isFromFirstVisit[0] === isFromFirstVisit[1])
      throw new Error('The event of the first visit must keep its time');
  },
);
