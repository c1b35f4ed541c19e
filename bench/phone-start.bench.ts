import {buildPhones} from '../e2e/phone/build';
import {type Os, SYSTEMS} from '../e2e/phone/device';
import {runJourney} from '../e2e/phone/journey';
import type {Row} from './row';

export const name = 'Start on a phone, compared with the app before it had features';

/**
 * Number of modules loaded until the first screen, when the app had no features. A feature that isn't opened
 * may only add its `register.ts` and a few ids.
 */
const FOUNDATION = 1264;
/**
 * Additional modules for the main screen with its stores, the only feature that everyone opens. The first
 * screen was empty before.
 */
const MAIN_PAGE = 180;

const countModules = async (os: Os) => {
  let count = 0;
  const failures = await runJourney(
    {
      name: 'start',
      run: async ({start, service}) => {
        // On a fast machine, the shelves could arrive before the first screen is counted and load more code,
        // so they are delayed.
        await service.delayRequest('GET /shelves', 1000);
        const phone = await start();
        await phone.waitUntilSplashHides();
        count = phone.getModulesAtStart();
      },
    },
    os,
  );
  if (failures.length > 0) throw new Error(failures.join('\n'));
  return count;
};

export const run = async (): Promise<Row[]> => {
  await buildPhones();
  const rows: Row[] = [];
  for (const os of SYSTEMS) {
    const ours = await countModules(os);
    rows.push({
      what: `modules run until the first screen, ${os}`,
      ours,
      peer: FOUNDATION + MAIN_PAGE,
      ratio: ours / (FOUNDATION + MAIN_PAGE),
      limit: 1.12,
    });
  }
  return rows;
};
