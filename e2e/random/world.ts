// Starts the simulated world for phones: see simulated-world.ts.
import crypto from 'node:crypto';
import timers from 'node:timers/promises';
import type {FastifyInstance} from 'fastify';
import {resetClockAndChance, startWorld, wait} from '../simulated-world';

/** Makes the random values of the phone and the service repeatable. */
const replaceCrypto = () => {
  const randomInt = (min: number, max: number) => min + Math.floor(Math.random() * (max - min));
  const randomFillSync = (bytes: Uint8Array) => bytes.set(bytes.map(() => randomInt(0, 256)));
  Object.assign(crypto, {
    randomFillSync,
    randomBytes: (size: number) => {
      const bytes = Buffer.alloc(size);
      randomFillSync(bytes);
      return bytes;
    },
    randomInt: (...limits: [number] | [number, number]) =>
      limits.length === 1 ? randomInt(0, limits[0]) : randomInt(...limits),
    randomUUID: () =>
      'xxxxxxxx-xxxx-4xxx-axxx-xxxxxxxxxxxx'.replaceAll('x', () => randomInt(0, 16).toString(16)),
  });
};

/** Replaces the time, chance and network of this process. Returns the URL of the service. */
export const startPhoneWorld = async (service: FastifyInstance): Promise<string> => {
  const isReadingFile = () => process.getActiveResourcesInfo().some(name => name.startsWith('FSReq'));
  const {address, globals} = await startWorld(service, isReadingFile);
  Object.assign(globalThis, globals);
  Object.assign(timers, {setTimeout: wait});
  replaceCrypto();
  resetClockAndChance('');
  return address;
};
