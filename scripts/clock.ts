import {createControl} from '../e2e/control';
import {main} from './run';

const help = `Moves the clock of the running local service on, so that slots end and orders arrive.

npm run clock -- 40m            forty minutes later; also 2h, 1d
npm run clock -- 18:40          that hour of today
npm run clock -- 2h <address>   when the service isn't at http://127.0.0.1:4010`;

const minutesIn = {m: 1, h: 60, d: 24 * 60} as const;

main(async () => {
  const [change = '', address = 'http://127.0.0.1:4010'] = process.argv.slice(2);
  const [, amount, unit] = /^\+?(\d+)([mhd])$/.exec(change) ?? [];
  const control = createControl(address);
  if (!unit && !/^\d\d:\d\d$/.test(change)) {
    console.log(help);
    return change === '';
  }
  const {date, time} = unit
    ? await control.moveClock(Number(amount) * minutesIn[unit as keyof typeof minutesIn])
    : await control.setClock(change);
  console.log(`It is ${time} on ${date}`);
  return true;
});
