import {fork} from 'node:child_process';
import {readdir} from 'node:fs/promises';
import path from 'node:path';
import {sharedJourneys} from '../shared-journeys';
import {type Os, SYSTEMS} from './device';
import {getJourneys, type Journey, journey, travel} from './journey';

const PARALLEL = 3;

interface Totals {
  passed: number;
  failed: number;
}

const walkAll = async (os: Os, filter: string): Promise<Totals> => {
  for (const {name, walk} of sharedJourneys)
    journey(name, async traveller => {
      await traveller.start();
      await walk(traveller);
    });
  const folder = path.join(__dirname, 'journeys');
  for (const file of (await readdir(folder)).sort()) await import(path.join(folder, file));

  const waiting = getJourneys().filter(({name}) => name.includes(filter));
  const totals = {passed: 0, failed: 0};
  const walkOn = async () => {
    for (let next: Journey | undefined = waiting.shift(); next; next = waiting.shift()) {
      const start = performance.now();
      const failures = await travel(next, os);
      const seconds = ((performance.now() - start) / 1000).toFixed(1);
      console.log(`${failures.length === 0 ? '✓' : '✗'} ${os}: ${next.name}, ${seconds} s`);
      for (const failure of failures) console.log(failure.replace(/^/gm, '    '));
      totals[failures.length === 0 ? 'passed' : 'failed'] += 1;
    }
  };
  await Promise.all(Array.from({length: PARALLEL}, walkOn));
  return totals;
};

/** Each system has a process to itself. */
const walkApart = (os: Os, filter: string) =>
  new Promise<Totals>((resolve, reject) => {
    const child = fork(__filename, [os, filter]);
    child.once('message', totals => resolve(totals as Totals));
    child.once('error', reject);
    child.once('exit', code => reject(new Error(`The journeys on ${os} broke off with ${code}`)));
  });

/** Walks all journeys whose name holds the filter's text, on both systems side by side. */
export const runPhoneJourneys = async (filter = ''): Promise<Totals> => {
  const results = await Promise.all(SYSTEMS.map(os => walkApart(os, filter)));
  return {
    passed: results.reduce((sum, {passed}) => sum + passed, 0),
    failed: results.reduce((sum, {failed}) => sum + failed, 0),
  };
};

if (require.main === module) {
  const [, , os, filter = ''] = process.argv;
  walkAll(os as Os, filter).then(totals => {
    if (process.send) process.send(totals, () => process.exit());
    else process.exit(totals.failed === 0 ? 0 : 1);
  });
}
