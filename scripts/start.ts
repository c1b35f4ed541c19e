import type {ChildProcess} from 'node:child_process';
import {createServer} from 'node:net';
import {networkInterfaces} from 'node:os';
import {createInterface} from 'node:readline';
import {setTimeout as sleep} from 'node:timers/promises';
import {parseArgs} from 'node:util';
import {hostsAt} from '../service/hosts';
import {describeCustomers} from '../service/world/customers';
import {describeError, quietExpo, start} from './run';

const SERVICE_PORT = 4010;
/** The port where the app on a phone looks for its code. */
const PHONE_PORT = 8081;

const canListen = (port: number, host?: string) =>
  new Promise<boolean>(resolve => {
    const server = createServer();
    server.once('error', () => resolve(false));
    server.listen(port, host, () => server.close(() => resolve(true)));
  });

/** On macOS, a server can listen on all addresses even if another one uses the same port of 127.0.0.1. */
const isFree = async (port: number) => (await canListen(port)) && (await canListen(port, '127.0.0.1'));

const findFreePort = async (port: number): Promise<number> =>
  (await isFree(port)) ? port : findFreePort(port + 1);

/** Returns this computer's address in the local network, so that a phone can open the app. */
const findNetworkAddress = () =>
  Object.values(networkInterfaces())
    .flatMap(addresses => addresses ?? [])
    .find(({family, internal}) => family === 'IPv4' && !internal)?.address;

const running: {name: string; child: ChildProcess}[] = [];

const stopAll = (code: number) => {
  for (const {child} of running) {
    try {
      // Stop the whole process group, because both tools have child processes.
      if (child.pid !== undefined) process.kill(-child.pid, 'SIGTERM');
    } catch {
      // The process has ended already.
    }
  }
  process.exit(code);
};

const watchProcess = (name: string, child: ChildProcess) => {
  running.push({name, child});
  for (const stream of [child.stdout, child.stderr]) {
    if (!stream) continue;
    createInterface({input: stream}).on('line', line => {
      if (line.trim() !== '') console.log(`${name.padEnd(7)} │ ${line}`);
    });
  }
  child.once('exit', code => {
    const reason = code === null ? '' : ` with exit code ${code}`;
    console.log(
      `\n"${name}" ended${reason}, so everything is stopped. See its last lines above for the reason.`,
    );
    stopAll(1);
  });
};

const waitForServer = async (url: string): Promise<string> => {
  for (;;) {
    const response = await fetch(url).catch(() => undefined);
    if (response?.ok) return response.text();
    await sleep(150);
  }
};

const startAll = async () => {
  const {values} = parseArgs({options: {lan: {type: 'boolean'}}});
  const host = values.lan ? '0.0.0.0' : '127.0.0.1';
  const [servicePort, phonePort] = await Promise.all([findFreePort(SERVICE_PORT), findFreePort(PHONE_PORT)]);
  const appPort = await findFreePort(phonePort + 1);
  const service = `http://${(values.lan && findNetworkAddress()) || '127.0.0.1'}:${servicePort}`;
  const app = `http://${values.lan ? 'localhost' : host}:${appPort}`;

  console.log('Starting the local service and the app …');
  watchProcess(
    'service',
    // A new file in `routes` isn't imported yet, so it must be watched explicitly.
    start('tsx', ['watch', '--clear-screen=false', '--include', 'service/routes', 'service/main.ts'], {
      env: {HOST: host, PORT: String(servicePort)},
      detached: true,
    }),
  );
  const env = Object.fromEntries(
    Object.entries(hostsAt(service)).map(([key, address]) => [`EXPO_PUBLIC_${key}`, address]),
  );
  watchProcess(
    'app',
    start('vite', ['--port', String(appPort), '--strictPort', '--host', host, '--bypass-lock'], {
      env,
      detached: true,
    }),
  );
  if (values.lan) {
    const args = ['start', '--port', String(phonePort)];
    watchProcess('phones', start('expo', args, {env: {...quietExpo, ...env}, detached: true}));
  }

  await Promise.all([waitForServer(`${service}/generate_204`), waitForServer(app)]);
  console.log(`
The app is ready:  ${app}
Local service:     ${service}

Sign in with one of these phone numbers. The SMS code appears here.
${describeCustomers()}

Press Ctrl+C to stop.
`);
};

for (const signal of ['SIGINT', 'SIGTERM', 'SIGHUP'] as const) process.once(signal, () => stopAll(0));
startAll().catch(error => {
  console.error(describeError(error));
  stopAll(1);
});
