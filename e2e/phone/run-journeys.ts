import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {type Choice, type Outcome, tryAll} from '../attempts';
import {PLACES} from '../places';
import {sharedJourneys} from '../shared-journeys';
import {longestFirst, startWalkers, walkOnDemand} from '../walkers';
import {type Os, SYSTEMS} from './device';
import {getJourneys, journey, travel} from './journey';

/**
 * A phone's whole app runs in the process itself, so it needs more of the CPU than a process that only
 * controls a browser.
 */
const PROCESSES = Math.ceil(PLACES * 0.6);

/** A phone runs only for seconds, so optimized compilation takes longer than it saves. */
const QUICK_PHONES = ['--no-turbofan', '--single-threaded-gc'];

const findJourneys = async () => {
  for (const {name, walk} of sharedJourneys)
    journey(name, async traveller => {
      await traveller.start();
      await walk(traveller);
    });
  const folder = path.join(__dirname, 'journeys');
  for (const file of (await readdir(folder)).sort()) await import(path.join(folder, file));
  return getJourneys();
};

/** Runs all journeys whose name contains one of the texts, on both systems in parallel. */
export const runPhoneJourneys = async (choice: Choice = {}): Promise<Outcome> => {
  const journeys = await findJourneys();
  const walkers = startWalkers(__filename, PROCESSES, QUICK_PHONES);
  try {
    return await tryAll(
      longestFirst(journeys).flatMap(({name}) => SYSTEMS.map(os => `${os}: ${name}`)),
      {...choice, nameOf: name => name, attempt: walkers.walk},
    );
  } finally {
    walkers.leave();
  }
};

if (require.main === module) {
  const ready = findJourneys();
  walkOnDemand(async asked => {
    const [os, ...name] = asked.split(': ');
    return travel((await ready).find(journey => journey.name === name.join(': '))!, os as Os);
  });
}
