import type {OlvaPayModule} from '@lmco/core-device';
import type {AnswerType} from '@lmco/core-runtime';
import {e} from '@lmco/core-runtime';

type Environment = Parameters<OlvaPayModule['setUp']>[0];
type Invoice = Parameters<OlvaPayModule['pay']>[0];

export const effects = e.effects(
  {
    openLinks: e.payload<{readonly links: readonly string[]}>(),
    setUp: e.payload<{
      readonly environment: Environment;
      readonly resultMsg: AnswerType<{readonly ok: boolean}>;
    }>(),
    checkAvailable: e.payload<{readonly resultMsg: AnswerType<boolean>}>(),
    pay: e.payload<{readonly invoice: Invoice; readonly resultMsg: AnswerType<{readonly ok: boolean}>}>(),
    /** In a browser, the bank sends the customer back in another tab. */
    watchBankReturns: e.payload('void'),
  },
  'smodule-olva-pay/effects',
);

/** Everything except the bank's test environment is production. */
const toEnvironment = (name: string): Environment => (name === 'preprod' ? 'preprod' : 'prod');

export const makeSetupOPayEffect = (name: string, resultMsg: AnswerType<{readonly ok: boolean}>) =>
  effects.setUp({environment: toEnvironment(name), resultMsg});
