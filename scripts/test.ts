import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {parseArgs} from 'node:util';
import {checkGallery} from '../e2e/gallery';
import {runJourneys} from '../e2e/journey';
import {buildPhones} from '../e2e/phone/build';
import {runPhoneJourneys} from '../e2e/phone/run-journeys';
import {check} from './check';
import {main, runAloud} from './run';
import {buildGallery, buildWeb} from './web-build';

interface Totals {
  passed: number;
  failed: number;
}

const runUnitTests = async (filter: readonly string[]): Promise<Totals> => {
  const folder = await mkdtemp(path.join(tmpdir(), 'unit-'));
  const report = path.join(folder, 'report.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
    const ok = await runAloud('vitest', ['run', ...reporters, ...filter]);
    const totals = JSON.parse(await readFile(report, 'utf8').catch(() => '{}'));
    const failed: number = totals.numFailedTests ?? 0;
    // A file that doesn't load has no failed test to count, and is a failure all the same.
    return {passed: totals.numPassedTests ?? 0, failed: ok ? failed : Math.max(failed, 1)};
  } finally {
    await rm(folder, {recursive: true, force: true});
  }
};

const stages = {
  check: async (): Promise<Totals> => ({passed: 0, failed: (await check()) ? 0 : 1}),
  unit: runUnitTests,
  e2e: async ([filter]: readonly string[]): Promise<Totals> => {
    await buildWeb();
    return runJourneys(filter);
  },
  phone: async ([filter]: readonly string[]): Promise<Totals> => {
    await buildPhones();
    return runPhoneJourneys(filter);
  },
  gallery: async ([filter]: readonly string[]): Promise<Totals> => {
    await buildGallery();
    return checkGallery(filter);
  },
};

type Stage = keyof typeof stages;

main(async () => {
  const {values, positionals} = parseArgs({allowPositionals: true, options: {only: {type: 'string'}}});
  if (values.only !== undefined && !(values.only in stages)) {
    throw new Error(`--only takes one of: ${Object.keys(stages).join(', ')}`);
  }
  const totals = {passed: 0, failed: 0};
  for (const stage of values.only ? [values.only as Stage] : (Object.keys(stages) as Stage[])) {
    const {passed, failed} = await stages[stage](positionals).catch((error): Totals => {
      console.error(error instanceof Error ? error.message : error);
      return {passed: 0, failed: 1};
    });
    totals.passed += passed;
    totals.failed += failed;
  }
  if (totals.passed === 0 && totals.failed === 0 && values.only !== 'check') {
    console.error('No test has this name');
    totals.failed = 1;
  }
  console.log(`${totals.passed} passed, ${totals.failed} failed`);
  return totals.failed === 0;
});
