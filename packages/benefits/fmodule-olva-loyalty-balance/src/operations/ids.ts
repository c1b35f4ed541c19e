import type {MessageOf} from '@lmco/core-runtime';
import {m, multiModule} from '@lmco/core-runtime';
import type {HttpAnswer} from '@lmco/smodule-http';
import type {NoParams} from '@lmco/smodule-navigation';
import type {OperationsAnswer} from './server';
import type {State} from './state';

export const OLVA_LOYALTY_OPERATIONS = 'OLVA_LOYALTY_OPERATIONS';

declare module '@lmco/smodule-navigation' {
  interface ScreenTable {
    readonly [OLVA_LOYALTY_OPERATIONS]: NoParams;
  }
}

export const msgs = m.messages({
  ALL_OPERATIONS_BUTTON_PRESSED: m.payload('void'),
  CONTENT_PRESSED: m.payload('void'),
  operationsReceived: m.payload<HttpAnswer<OperationsAnswer>>(),
  retry: m.payload('void'),
  close: m.payload('void'),
});
export type Msg = MessageOf<typeof msgs>;

export const lastOperations = multiModule<Msg, State>('olva-loyalty-last-operations');
