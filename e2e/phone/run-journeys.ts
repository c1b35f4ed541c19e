import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {type Choice, type Outcome, tryAll} from '../attempts';
import {PLACES} from '../places';
import {sharedJourneys} from '../shared-journeys';
import {longestFirst, startWalkers, walkOnDemand} from '../walkers';
import {type Os, SYSTEMS} from './device';
import {getJourneys, journey, travel} from './journey';

/** A phone's whole app runs in the process itself: it is busier than one that only guides a browser. */
const PROCESSES = Math.ceil(PLACES * 0.6);

/** A phone lives for seconds: code that is compiled once more, for speed, doesn't pay that back. */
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

/** Walks all journeys whose name holds one of the texts, on both systems side by side. */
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
