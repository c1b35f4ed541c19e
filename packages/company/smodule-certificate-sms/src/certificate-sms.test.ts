import type {Env} from '@lmco/core-runtime';
import {instanceModuleId as configId} from '@lmco/smodule-app-config';
import {makeAnswer, makeErrorAnswer} from '@lmco/smodule-http';
import {expect, it} from 'vitest';
import type {Flags} from './ids';
import {msgs} from './messages';
import {init, update} from './update';

const envWith = (smsLimit?: string) =>
  ({
    id: 'sms',
    flags: {shipmentNumber: 'C1-3'},
    state: {
      get: (id: string) =>
        id === configId && smsLimit
          ? {type: 'Ready', data: {config: {mobileExtend: {b2bRepeatCertificateSms: {smsLimit}}}}}
          : undefined,
    },
  }) as unknown as Env<Flags>;

it.each([
  [makeAnswer(undefined), 'Не больше трёх', /уже в.пути/],
  [makeErrorAnswer(429), 'Не больше трёх', /Не больше трёх/],
  [makeErrorAnswer(429), undefined, /Попробуйте позже/],
  [makeErrorAnswer(0), undefined, /СМС могло уйти/],
])('sends one request, shows its result, and can be used again', (answer, smsLimit, text) => {
  const env = envWith(smsLimit);
  const press = msgs.repeatCertificateSMSButtonPressed();
  const [asking, request] = update(press, init().first, env);
  expect(JSON.stringify(request)).toContain('b2b/shipments/C1-3/certificate_sms');
  expect(JSON.stringify(update(press, asking, env).second)).toBe('[]');
  const [idle, effects] = update(msgs.receiveRepeatCertificateSMS(answer), asking, env);
  expect(JSON.stringify(effects)).toMatch(text);
  expect(idle).toEqual({type: 'idle'});
});
