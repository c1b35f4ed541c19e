import type {ReceivedRequest} from '../../service/control';
import {journey} from '../journey';

type Entry = {event?: string; messageId: string; time: number};

const entriesOf = (requests: ReceivedRequest[]): Entry[] =>
  requests
    .filter(({status}) => status === 204)
    .flatMap(({body}) => (body as {batch: Entry[]}).batch)
    .filter(({event}) => event !== undefined);

journey('events outlive a lost connection and the page', async ({open, page, service, allowErrors}) => {
  allowErrors(/Failed to load resource/);
  const received = () => service.requests('POST /analytics');
  const waitUntil = async (isSo: () => Promise<boolean>) => {
    while (!(await isSo())) await page.waitForTimeout(200);
  };
  await service.unreachable('POST /analytics');
  await open();
  await waitUntil(async () => (await received()).length > 0);
  await page.reload();
  await service.clearFaults();

  const starts = async () => entriesOf(await received()).filter(({event}) => event === 'Application Opened');
  await waitUntil(async () => (await starts()).length === 2);
  const [first, second] = await starts();
  if (first!.time >= second!.time) throw new Error('The events of the first visit came last');
});
