import type {ChildProcess} from 'node:child_process';
import {createServer} from 'node:net';
import {networkInterfaces} from 'node:os';
import {createInterface} from 'node:readline';
import {setTimeout as sleep} from 'node:timers/promises';
import {parseArgs} from 'node:util';
import {hostsAt} from '../service/hosts';
import {servicePaths} from '../service/paths';
import {quietExpo, start} from './run';

const SERVICE_PORT = 4010;
const APP_PORT = 8081;

const isFree = (port: number) =>
  new Promise<boolean>(resolve => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, () => server.close(() => resolve(true)));
  });

const freePortFrom = async (port: number): Promise<number> =>
  (await isFree(port)) ? port : freePortFrom(port + 1);

/** This computer's address in the home network, for a phone that opens the app. */
const addressInNetwork = () =>
  Object.values(networkInterfaces())
    .flatMap(addresses => addresses ?? [])
    .find(({family, internal}) => family === 'IPv4' && !internal)?.address;

const running: {name: string; child: ChildProcess}[] = [];

const endAll = (code: number) => {
  for (const {child} of running) {
    try {
      // The whole group: both tools have helpers of their own.
      if (child.pid !== undefined) process.kill(-child.pid, 'SIGTERM');
    } catch {
      // It has ended already.
    }
  }
  process.exit(code);
};

const keepRunning = (name: string, child: ChildProcess) => {
  running.push({name, child});
  for (const stream of [child.stdout, child.stderr]) {
    if (!stream) continue;
    createInterface({input: stream}).on('line', line => {
      if (line.trim() !== '') console.log(`${name.padEnd(7)} │ ${line}`);
    });
  }
  child.once('exit', code => {
    console.log(`${name} has ended${code === null ? '' : ` with code ${code}`}`);
    endAll(1);
  });
};

const answerOf = async (url: string): Promise<string> => {
  for (;;) {
    const answer = await fetch(url).catch(() => undefined);
    if (answer?.ok) return answer.text();
    await sleep(150);
  }
};

const startAll = async () => {
  const {values} = parseArgs({options: {lan: {type: 'boolean'}}});
  const host = values.lan ? '0.0.0.0' : '127.0.0.1';
  const [servicePort, appPort] = await Promise.all([freePortFrom(SERVICE_PORT), freePortFrom(APP_PORT)]);
  const service = `http://${(values.lan && addressInNetwork()) || '127.0.0.1'}:${servicePort}`;
  const app = `http://localhost:${appPort}`;

  keepRunning(
    'service',
    start('tsx', ['watch', '--clear-screen=false', 'service/main.ts'], {
      env: {HOST: host, PORT: String(servicePort)},
      detached: true,
    }),
  );
  const hosts = Object.entries(hostsAt(service)).map(([key, address]) => [`EXPO_PUBLIC_${key}`, address]);
  keepRunning(
    'app',
    start('expo', ['start', '--web', '--port', String(appPort)], {
      env: {...quietExpo, ...Object.fromEntries(hosts)},
      detached: true,
    }),
  );

  const [, page] = await Promise.all([answerOf(service + servicePaths.connectivityProbe), answerOf(app)]);
  // Bundled now, the page opens at once later. A mistake in the code shows in the page, so it isn't waited for.
  const bundle = /<script src="([^"]+)"/.exec(page)?.[1];
  if (bundle) await fetch(new URL(bundle.replaceAll('&amp;', '&'), app)).catch(() => undefined);
  console.log(`\nService  ${service}\nApp      ${app}\n`);
};

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => endAll(0));
startAll().catch(error => {
  console.error(error);
  endAll(1);
});
