import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {parseArgs} from 'node:util';
import type {Choice, Failure, Outcome} from '../e2e/attempts';
import {beginOn} from '../e2e/day.mts';
import {checkGallery} from '../e2e/gallery';
import {buildPhones} from '../e2e/phone/build';
import {runPhoneJourneys} from '../e2e/phone/run-journeys';
import {inPlaces, PLACES} from '../e2e/places';
import {runJourneys} from '../e2e/run-journeys';
import {check} from './check';
import {weighFirstLoad} from './first-load';
import {main, root, runAloud} from './run';
import {buildGallery, buildWeb} from './web-build';

interface UnitReport {
  numPassedTests?: number;
  testResults?: {
    /** Path of the test file. */
    name: string;
    status: string;
    assertionResults: {fullName: string; status: string; failureMessages?: string[]}[];
  }[];
}

/** Number of lines shown for each failure in the summary. */
const TOLD_AGAIN = 12;

const runUnitTests = async ({filters = []}: Choice, places: number): Promise<Outcome> => {
  const folder = await mkdtemp(path.join(tmpdir(), 'unit-'));
  const report = path.join(folder, 'report.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
    const ok = await runAloud('vitest', ['run', `--maxWorkers=${places}`, ...reporters, ...filters]);
    const {numPassedTests: passed = 0, testResults = []}: UnitReport = JSON.parse(
      await readFile(report, 'utf8').catch(() => '{}'),
    );
    const failed = testResults.flatMap(({name, assertionResults, status}): Failure[] => {
      const tests = assertionResults.filter(test => test.status === 'failed');
      const file = path.relative(root, name);
      // A file that fails to load has no failed tests, but counts as a failure.
      return tests.length === 0 && status === 'failed'
        ? [{name: file}]
        : tests.map(({fullName, failureMessages}) => ({name: `${file}: ${fullName}`, why: failureMessages}));
    });
    return {passed, failed: ok || failed.length > 0 ? failed : [{name: 'unit tests'}]};
  } finally {
    await rm(folder, {recursive: true, force: true});
  }
};

const runInBrowser = async (choice: Choice): Promise<Outcome> => {
  // Skip the size check if only some journeys were selected.
  const tooHeavy = choice.filters?.length ? [] : await weighFirstLoad();
  const {passed, failed} = await runJourneys(choice);
  return {passed, failed: [...tooHeavy, ...failed]};
};

interface Kind {
  /** Creates the build that the tests need. */
  build?: () => Promise<unknown>;
  /** Number of cores that the build uses. Also used for the tests, unless they reserve cores one by one. */
  places: number;
  run: (choice: Choice, places: number) => Promise<Outcome>;
}

const kinds: Record<string, Kind> = {
  e2e: {build: () => buildWeb(), places: 2, run: runInBrowser},
  unit: {places: Math.ceil(PLACES / 2), run: runUnitTests},
  phone: {build: () => buildPhones(), places: 2, run: runPhoneJourneys},
  check: {
    places: 2,
    run: async (_, places) => {
      const isWell = await check({isBusy: places < PLACES});
      return {passed: 0, failed: isWell ? [] : [{name: 'types, lint and format'}]};
    },
  },
  gallery: {build: () => buildGallery(), places: 1, run: choice => checkGallery(choice)},
};

main(async () => {
  const {values, positionals: filters} = parseArgs({
    allowPositionals: true,
    options: {only: {type: 'string'}, repeat: {type: 'string', default: '1'}, day: {type: 'string'}},
  });
  if (values.only !== undefined && !(values.only in kinds)) {
    throw new Error(`--only takes one of: ${Object.keys(kinds).join(', ')}`);
  }
  const repeat = Number(values.repeat);
  if (!Number.isInteger(repeat) || repeat < 1) throw new Error('--repeat takes a number: how often');
  beginOn(values.day);
  const chosen = Object.entries(kinds).filter(([name]) => !values.only || name === values.only);
  const outcomes = await Promise.all(
    chosen.map(async ([name, {build, places, run}]): Promise<Outcome> => {
      const choice = {filters, repeat};
      try {
        if (!build) {
          const taken = values.only ? PLACES : places;
          return await inPlaces(taken, () => run(choice, taken));
        }
        await inPlaces(places, build);
        return await run(choice, places);
      } catch (error) {
        const reason = error instanceof Error ? error.message : String(error);
        console.error(reason);
        return {passed: 0, failed: [{name, why: [reason]}]};
      }
    }),
  );
  const total: Outcome = {
    passed: outcomes.reduce((sum, {passed}) => sum + passed, 0),
    failed: outcomes.flatMap(({failed}) => failed),
  };
  if (total.passed === 0 && total.failed.length === 0 && values.only !== 'check') {
    total.failed.push({name: 'No test has this name'});
  }
  // List all failures at the end, because the output of a long run is hard to search.
  for (const name of new Set(total.failed.map(failure => failure.name))) {
    const same = total.failed.filter(failure => failure.name === name);
    console.log(`✗ ${name}${same.length > 1 ? `, ${same.length} times` : ''}`);
    const lines = (same[0]?.why ?? []).join('\n').split('\n');
    for (const line of lines.slice(0, TOLD_AGAIN)) if (line) console.log(`    ${line}`);
  }
  console.log(`${total.passed} passed, ${total.failed.length} failed`);
  return total.failed.length === 0;
});
