// @vitest-environment node
import {afterEach, beforeEach, describe, expect, it} from 'vitest';
import {createControl, type ServiceControl} from '../e2e/control';
import {buildService} from './app';
import {createClock} from './clock';
import {encipherPhone} from './phone-cipher';
import {timestampOf, townTime} from './time';

it('runs faster while a customer waits, then at the speed of the device again', () => {
  let device = 1000;
  const clock = createClock(() => device, 10);
  device += 50;
  expect(clock.now()).toBe(1050);
  clock.speedUpUntil(1450);
  device += 30;
  expect(clock.now()).toBe(1350);
  device += 30;
  expect(clock.now()).toBe(1470);
  clock.move(500);
  device += 5;
  expect(clock.now()).toBe(1975);
});

it('converts between timestamps and the town’s local time', () => {
  const midnight = Date.UTC(2026, 2, 4, 21);
  expect(townTime(midnight)).toEqual({date: '2026-03-05', weekday: 3, time: '00:00'});
  expect(timestampOf('2026-03-05', '00:00')).toBe(midnight);
  expect(townTime(timestampOf('2026-02-28', '18:40', 1))).toEqual({
    date: '2026-03-01',
    weekday: 6,
    time: '18:40',
  });
});

describe('the clock, controlled over HTTP', () => {
  const PHONE = '9161234567';
  let service: Awaited<ReturnType<typeof buildService>>;
  let control: ServiceControl;
  let phone: string;
  const post = (path: string, body: object) =>
    fetch(control.address + path, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify(body),
    });

  beforeEach(async () => {
    service = await buildService({print: () => {}});
    control = createControl(await service.listen({port: 0}));
    const {config} = await (await fetch(`${control.address}/configuration`)).json();
    phone = encipherPhone(PHONE, config.authentication.cipherKeyPhone);
  });
  afterEach(() => service.close());

  it('expires SMS codes when it is moved, and shows the real time after a reset', async () => {
    expect(await control.setClock('18:40')).toMatchObject({time: '18:40'});
    await post('/phone_confirmations', {phone});
    const code = await control.lastSmsCode(PHONE);
    expect(await control.moveClock(200)).toMatchObject({time: '22:00'});
    expect((await post('/sessions', {phone, code})).status).toBe(422);
    await control.reset();
    const [entry] = [await fetch(`${control.address}/ip`), ...(await control.requests('GET /ip'))].slice(
      1,
    ) as {
      at: number;
    }[];
    expect(Math.abs(entry!.at - Date.now())).toBeLessThan(5000);
  });

  it('loses a response after the work is done, and repeats a request', async () => {
    await control.loseResponse('POST /phone_confirmations', {times: 1});
    await expect(post('/phone_confirmations', {phone})).rejects.toThrow();
    const code = await control.lastSmsCode(PHONE);
    expect((await post('/sessions', {phone, code})).status).toBe(200);

    await control.repeatRequest('POST /phone_confirmations', {times: 1});
    // The first of the two requests has sent a code.
    expect((await post('/phone_confirmations', {phone})).status).toBe(429);
    const repeated = (await control.requests('POST /phone_confirmations')).slice(-2);
    expect(repeated.map(({status}) => status).toSorted()).toEqual([200, 429]);
  });
});
