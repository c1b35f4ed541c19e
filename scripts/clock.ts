import {createControl} from '../e2e/control';
import {main, UsageError} from './run';

const DEFAULT_ADDRESS = 'http://127.0.0.1:4010';

const MANUAL = `Moves the clock of the running local service, so that time slots end and orders arrive.

  npm run clock -- 40m       40 minutes forward. Also in hours and days: 2h, 1d
  npm run clock -- 18:40     to 18:40 of the service's current day
  npm run clock -- 2h URL    for a service that isn't at ${DEFAULT_ADDRESS}`;

const minutesIn = {m: 1, h: 60, d: 24 * 60} as const;

main(async () => {
  const [change = '', address = DEFAULT_ADDRESS] = process.argv.slice(2);
  const [, amount, unit] = /^\+?(\d+)([mhd])$/.exec(change) ?? [];
  const control = createControl(address);
  if (!unit && !/^([01]\d|2[0-3]):[0-5]\d$/.test(change)) {
    console.log(MANUAL);
    return change === '';
  }
  const moved = unit
    ? control.moveClock(Number(amount) * minutesIn[unit as keyof typeof minutesIn])
    : control.setClock(change);
  const {date, time} = await moved.catch((error: Error) => {
    const isMissing = error.message === 'fetch failed';
    throw isMissing
      ? new UsageError(`No local service runs at ${address}. Start it with "npm start"`)
      : error;
  });
  console.log(`The local service now has ${time} on ${date}`);
  return true;
});
