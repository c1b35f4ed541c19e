import {mkdirSync, readdirSync, rmSync, statSync, writeFileSync} from 'node:fs';
import {availableParallelism, tmpdir} from 'node:os';
import path from 'node:path';

/** Journeys mostly wait, so the machine can run as many at once as it has cores. */
export const CORES = Math.max(2, availableParallelism());

/** Each test run on this machine has a file here, which it regularly updates. */
const RUNS_FOLDER = path.join(tmpdir(), `test-runs-${process.getuid?.() ?? ''}`);
const OWN_FILE = path.join(RUNS_FOLDER, String(process.pid));
const CHECK_INTERVAL_MS = 1000;
const RUN_EXPIRY_MS = 60_000;

const isActive = (run: string) => {
  const file = statSync(path.join(RUNS_FOLDER, run), {throwIfNoEntry: false});
  return file !== undefined && Date.now() - file.mtimeMs < RUN_EXPIRY_MS;
};

/**
 * If other checkouts are being tested too, each run gets its share of the machine. Otherwise journeys would
 * become slower than any real phone.
 */
const countAvailableCores = () => {
  mkdirSync(RUNS_FOLDER, {recursive: true});
  writeFileSync(OWN_FILE, '');
  return Math.floor(CORES / Math.max(1, readdirSync(RUNS_FOLDER).filter(isActive).length));
};
process.once('exit', () => rmSync(OWN_FILE, {force: true}));

let coresInUse = 0;
const queue: {count: number; start: () => void}[] = [];

const startNext = () => {
  const availableCores = countAvailableCores();
  for (
    let next = queue[0];
    next && (coresInUse === 0 || coresInUse + next.count <= availableCores);
    next = queue[0]
  ) {
    coresInUse += next.count;
    queue.shift();
    next.start();
  }
};

/** Runs the work as soon as this number of cores is free. Earlier calls come first. */
export const withCores = async <T>(count: number, work: () => Promise<T>): Promise<T> => {
  // Another run may have ended.
  const timer = setInterval(startNext, CHECK_INTERVAL_MS).unref();
  await new Promise<void>(start => {
    queue.push({count, start});
    startNext();
  });
  clearInterval(timer);
  try {
    return await work();
  } finally {
    coresInUse -= count;
    startNext();
  }
};
