import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {parseArgs} from 'node:util';
import type {Choice, Outcome} from '../e2e/attempts';
import {checkGallery} from '../e2e/gallery';
import {runJourneys} from '../e2e/journey';
import {buildPhones} from '../e2e/phone/build';
import {runPhoneJourneys} from '../e2e/phone/run-journeys';
import {check} from './check';
import {main, root, runAloud} from './run';
import {buildGallery, buildWeb} from './web-build';

interface UnitReport {
  numPassedTests?: number;
  testResults?: {
    /** Its file. */
    name: string;
    status: string;
    assertionResults: {fullName: string; status: string}[];
  }[];
}

const runUnitTests = async ({filters = []}: Choice): Promise<Outcome> => {
  const folder = await mkdtemp(path.join(tmpdir(), 'unit-'));
  const report = path.join(folder, 'report.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
    const ok = await runAloud('vitest', ['run', ...reporters, ...filters]);
    const {numPassedTests: passed = 0, testResults = []}: UnitReport = JSON.parse(
      await readFile(report, 'utf8').catch(() => '{}'),
    );
    const failed = testResults.flatMap(({name, assertionResults, status}) => {
      const tests = assertionResults.filter(test => test.status === 'failed');
      const file = path.relative(root, name);
      // A file that doesn't load has no failed test to name, and is a failure all the same.
      return tests.length === 0 && status === 'failed'
        ? [file]
        : tests.map(test => `${file}: ${test.fullName}`);
    });
    return {passed, failed: ok || failed.length > 0 ? failed : ['unit tests']};
  } finally {
    await rm(folder, {recursive: true, force: true});
  }
};

const stages = {
  check: async (): Promise<Outcome> => ({
    passed: 0,
    failed: (await check()) ? [] : ['types, lint and format'],
  }),
  unit: runUnitTests,
  e2e: async (choice: Choice) => {
    await buildWeb();
    return runJourneys(choice);
  },
  phone: async (choice: Choice) => {
    await buildPhones();
    return runPhoneJourneys(choice);
  },
  gallery: async (choice: Choice) => {
    await buildGallery();
    return checkGallery(choice);
  },
};

type Stage = keyof typeof stages;

main(async () => {
  const {values, positionals: filters} = parseArgs({
    allowPositionals: true,
    options: {only: {type: 'string'}, repeat: {type: 'string', default: '1'}},
  });
  if (values.only !== undefined && !(values.only in stages)) {
    throw new Error(`--only takes one of: ${Object.keys(stages).join(', ')}`);
  }
  const repeat = Number(values.repeat);
  if (!Number.isInteger(repeat) || repeat < 1) throw new Error('--repeat takes a number: how often');
  const total: Outcome = {passed: 0, failed: []};
  for (const stage of values.only ? [values.only as Stage] : (Object.keys(stages) as Stage[])) {
    const {passed, failed} = await stages[stage]({filters, repeat}).catch((error): Outcome => {
      console.error(error instanceof Error ? error.message : error);
      return {passed: 0, failed: [stage]};
    });
    total.passed += passed;
    total.failed.push(...failed);
  }
  if (total.passed === 0 && total.failed.length === 0 && values.only !== 'check') {
    total.failed.push('No test has this name');
  }
  // Who reads only the end of a long run finds all of them here.
  for (const name of new Set(total.failed)) {
    const times = total.failed.filter(other => other === name).length;
    console.log(`✗ ${name}${times > 1 ? `, ${times} times` : ''}`);
  }
  console.log(`${total.passed} passed, ${total.failed.length} failed`);
  return total.failed.length === 0;
});
