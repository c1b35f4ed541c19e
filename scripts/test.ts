import {mkdtemp, readFile, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import path from 'node:path';
import {parseArgs} from 'node:util';
import type {Choice, Failure, Outcome} from '../e2e/attempts';
import {checkGallery} from '../e2e/gallery';
import {buildPhones} from '../e2e/phone/build';
import {runPhoneJourneys} from '../e2e/phone/run-journeys';
import {runJourneys} from '../e2e/run-journeys';
import {check} from './check';
import {main, root, runAloud} from './run';
import {buildGallery, buildWeb} from './web-build';

interface UnitReport {
  numPassedTests?: number;
  testResults?: {
    /** Its file. */
    name: string;
    status: string;
    assertionResults: {fullName: string; status: string; failureMessages?: string[]}[];
  }[];
}

/** Enough to begin with, for who sees only the end of a run. */
const TOLD_AGAIN = 12;

const runUnitTests = async ({filters = []}: Choice): Promise<Outcome> => {
  const folder = await mkdtemp(path.join(tmpdir(), 'unit-'));
  const report = path.join(folder, 'report.json');
  try {
    const reporters = ['--reporter=default', '--reporter=json', `--outputFile.json=${report}`];
    const ok = await runAloud('vitest', ['run', ...reporters, ...filters]);
    const {numPassedTests: passed = 0, testResults = []}: UnitReport = JSON.parse(
      await readFile(report, 'utf8').catch(() => '{}'),
    );
    const failed = testResults.flatMap(({name, assertionResults, status}): Failure[] => {
      const tests = assertionResults.filter(test => test.status === 'failed');
      const file = path.relative(root, name);
      // A file that doesn't load has no failed test to name, and is a failure all the same.
      return tests.length === 0 && status === 'failed'
        ? [{name: file}]
        : tests.map(({fullName, failureMessages}) => ({name: `${file}: ${fullName}`, why: failureMessages}));
    });
    return {passed, failed: ok || failed.length > 0 ? failed : [{name: 'unit tests'}]};
  } finally {
    await rm(folder, {recursive: true, force: true});
  }
};

interface Stage {
  /** What it needs, made beforehand: the next build runs while journeys of the stage before mostly wait. */
  build?: () => Promise<unknown>;
  run: (choice: Choice) => Promise<Outcome>;
}

const stages: Record<string, Stage> = {
  check: {
    run: async () => ({passed: 0, failed: (await check()) ? [] : [{name: 'types, lint and format'}]}),
  },
  unit: {run: runUnitTests},
  e2e: {build: () => buildWeb(), run: runJourneys},
  phone: {build: () => buildPhones(), run: runPhoneJourneys},
  gallery: {build: () => buildGallery(), run: checkGallery},
};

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
  const chosen = Object.entries(stages).filter(([name]) => !values.only || name === values.only);
  const built = new Map<Stage, Promise<unknown>>();
  const build = (stage?: Stage) => {
    if (!stage?.build || built.has(stage)) return;
    const work = stage.build();
    // Its own stage tells of a failure.
    work.catch(() => {});
    built.set(stage, work);
  };
  for (const [place, [name, stage]] of chosen.entries()) {
    const work = async () => {
      build(stage);
      await built.get(stage);
      if (stage.build) build(chosen[place + 1]?.[1]);
      return stage.run({filters, repeat});
    };
    const {passed, failed} = await work().catch((error): Outcome => {
      const reason = error instanceof Error ? error.message : String(error);
      console.error(reason);
      return {passed: 0, failed: [{name, why: [reason]}]};
    });
    total.passed += passed;
    total.failed.push(...failed);
  }
  if (total.passed === 0 && total.failed.length === 0 && values.only !== 'check') {
    total.failed.push({name: 'No test has this name'});
  }
  // Who reads only the end of a long run finds all of them here.
  for (const name of new Set(total.failed.map(failure => failure.name))) {
    const same = total.failed.filter(failure => failure.name === name);
    console.log(`✗ ${name}${same.length > 1 ? `, ${same.length} times` : ''}`);
    const lines = (same[0]?.why ?? []).join('\n').split('\n');
    for (const line of lines.slice(0, TOLD_AGAIN)) if (line) console.log(`    ${line}`);
  }
  console.log(`${total.passed} passed, ${total.failed.length} failed`);
  return total.failed.length === 0;
});
