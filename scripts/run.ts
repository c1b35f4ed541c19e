import {spawn} from 'node:child_process';
import path from 'node:path';

export const root = path.resolve(__dirname, '..');

/** Makes Expo work offline, without questions and telemetry, and without changing project files. */
export const quietExpo = {
  EXPO_OFFLINE: '1',
  EXPO_NO_TELEMETRY: '1',
  EXPO_NO_TYPESCRIPT_SETUP: '1',
  BROWSER: 'none',
};

type Environment = Readonly<Record<string, string>>;

interface Options {
  /** Added to the environment variables of this process. */
  env?: Environment;
  cwd?: string;
  /** Starts the tool in its own process group, so that it can be stopped with all its child processes. */
  detached?: boolean;
}

/** Starts a tool from node_modules, by default in the project's folder. */
export const start = (
  tool: string,
  args: readonly string[],
  {env = {}, cwd = root, detached = false}: Options = {},
) =>
  spawn(path.join(root, 'node_modules/.bin', tool), args, {
    cwd,
    detached,
    env: {...process.env, ...env},
    stdio: ['ignore', 'pipe', 'pipe'],
  });

export interface Finished {
  ok: boolean;
  output: string;
}

/** Runs a tool and returns its output when it has finished. */
export const run = (tool: string, args: readonly string[], {env = {}, cwd = root}: Options = {}) =>
  new Promise<Finished>((resolve, reject) => {
    const colour: Environment = process.stdout.isTTY ? {FORCE_COLOR: '1'} : {};
    const child = start(tool, args, {env: {...colour, ...env}, cwd});
    const chunks: Buffer[] = [];
    child.stdout.on('data', chunk => chunks.push(chunk));
    child.stderr.on('data', chunk => chunks.push(chunk));
    child.on('error', reject);
    child.on('close', code => resolve({ok: code === 0, output: Buffer.concat(chunks).toString()}));
  });

/** Runs a tool that prints directly to the terminal. Resolves with whether it succeeded. */
export const runWithOutput = (tool: string, args: readonly string[], env: Environment = {}) =>
  new Promise<boolean>((resolve, reject) => {
    const child = spawn(path.join(root, 'node_modules/.bin', tool), args, {
      cwd: root,
      env: {...process.env, ...env},
      stdio: 'inherit',
    });
    child.on('error', reject);
    child.on('close', code => resolve(code === 0));
  });

/** An error that the developer can fix by calling the script in another way. It needs no stack trace. */
export class UsageError extends Error {}

export const describeError = (error: unknown) => {
  if (!(error instanceof Error)) return error;
  const isUsage =
    error instanceof UsageError || /^ERR_PARSE_ARGS/.test(String('code' in error && error.code));
  return isUsage ? error.message : (error.stack ?? error.message);
};

/** Runs a script's main function. Prints an error and sets the exit code if it fails. */
export const main = (work: () => Promise<boolean>) => {
  work().then(
    ok => process.exit(ok ? 0 : 1),
    error => {
      console.error(describeError(error));
      process.exit(1);
    },
  );
};
