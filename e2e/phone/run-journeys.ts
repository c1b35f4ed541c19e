import {fork} from 'node:child_process';
import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {type Choice, type Outcome, tryAll} from '../attempts';
import {sharedJourneys} from '../shared-journeys';
import {type Os, SYSTEMS} from './device';
import {getJourneys, journey, travel} from './journey';

const PARALLEL = 3;

const walkAll = async (os: Os, choice: Choice): Promise<Outcome> => {
  for (const {name, walk} of sharedJourneys)
    journey(name, async traveller => {
      await traveller.start();
      await walk(traveller);
    });
  const folder = path.join(__dirname, 'journeys');
  for (const file of (await readdir(folder)).sort()) await import(path.join(folder, file));

  return tryAll(getJourneys(), {
    ...choice,
    parallel: PARALLEL,
    nameOf: ({name}) => `${os}: ${name}`,
    attempt: journey => travel(journey, os),
  });
};

/** Each system has a process to itself. */
const walkApart = (os: Os, choice: Choice) =>
  new Promise<Outcome>((resolve, reject) => {
    const child = fork(__filename, [os, JSON.stringify(choice)]);
    child.once('message', outcome => resolve(outcome as Outcome));
    child.once('error', reject);
    child.once('exit', code => reject(new Error(`The journeys on ${os} broke off with ${code}`)));
  });

/** Walks all journeys whose name holds one of the texts, on both systems side by side. */
export const runPhoneJourneys = async (choice: Choice = {}): Promise<Outcome> => {
  const outcomes = await Promise.all(SYSTEMS.map(os => walkApart(os, choice)));
  return {
    passed: outcomes.reduce((sum, {passed}) => sum + passed, 0),
    failed: outcomes.flatMap(({failed}) => failed),
  };
};

if (require.main === module) {
  const [, , os, choice = '{}'] = process.argv;
  walkAll(os as Os, JSON.parse(choice)).then(outcome => {
    if (process.send) process.send(outcome, () => process.exit());
    else process.exit(outcome.failed.length === 0 ? 0 : 1);
  });
}
