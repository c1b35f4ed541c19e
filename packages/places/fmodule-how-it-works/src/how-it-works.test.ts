import type {Env} from '@lmco/core-runtime';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import {makeHowToFindZonesPressedMsg} from './messages';
import {init, update} from './update';

const pickupInstruction = 'https://help.torven.example/zones';

it.each([
  [{orderNumber: 'H1', pickupInstruction}, ['Opened', 'Button Viewed'], ['Button Clicked']],
  [{orderNumber: 'H1'}, ['Opened'], []],
  [{pickupInstruction: ''}, ['Opened'], []],
])('reports its analytics events and opens the instructions, with %o', (flags: Flags, opened, pressed) => {
  const env = {flags} as Env<Flags>;
  const events = (effects: unknown) =>
    [...JSON.stringify(effects).matchAll(/Where Pickup Blind ([\w ]+)"/g)].map(([, moment]) => moment);
  const [state, first] = init(env);
  expect(events(first)).toEqual(opened);
  const [, second] = update(makeHowToFindZonesPressedMsg(), state, env);
  expect(events(second)).toEqual(pressed);
  expect(JSON.stringify(second).includes(pickupInstruction)).toBe(pressed.length > 0);
});
