import {mkdirSync, readdirSync, rmSync, statSync, writeFileSync} from 'node:fs';
import {availableParallelism, tmpdir} from 'node:os';
import path from 'node:path';

/** Journeys mostly wait, so the machine can run as many at once as it has cores. */
export const PLACES = Math.max(2, availableParallelism());

/** Each test run on this machine has a file here, which it regularly updates. */
const RUNS = path.join(tmpdir(), `test-runs-${process.getuid?.() ?? ''}`);
const OWN = path.join(RUNS, String(process.pid));
const LOOK_MS = 1000;
const GONE_MS = 60_000;

const isUnderWay = (run: string) => {
  const written = statSync(path.join(RUNS, run), {throwIfNoEntry: false});
  return written !== undefined && Date.now() - written.mtimeMs < GONE_MS;
};

/**
 * If other checkouts are being tested too, each run gets its share of the machine. Otherwise journeys would
 * become slower than any real phone.
 */
const countPlaces = () => {
  mkdirSync(RUNS, {recursive: true});
  writeFileSync(OWN, '');
  return Math.floor(PLACES / Math.max(1, readdirSync(RUNS).filter(isUnderWay).length));
};
process.once('exit', () => rmSync(OWN, {force: true}));

let taken = 0;
const queue: {count: number; begin: () => void}[] = [];

const beginNext = () => {
  const places = countPlaces();
  for (let next = queue[0]; next && (taken === 0 || taken + next.count <= places); next = queue[0]) {
    taken += next.count;
    queue.shift();
    next.begin();
  }
};

/**
 * Runs all kinds of tests in parallel, in the order of the calls. Work that needs several cores takes as many
 * places.
 */
export const inPlaces = async <T>(count: number, work: () => Promise<T>): Promise<T> => {
  // Another run may have ended.
  const looking = setInterval(beginNext, LOOK_MS).unref();
  await new Promise<void>(begin => {
    queue.push({count, begin});
    beginNext();
  });
  clearInterval(looking);
  try {
    return await work();
  } finally {
    taken -= count;
    beginNext();
  }
};
