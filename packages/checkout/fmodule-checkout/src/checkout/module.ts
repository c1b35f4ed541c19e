import './handlers';
import {trackTraceTransactionSpanEvent} from '@lmco/smodule-monitoring';
import {handlePlacingDispose} from '../placing/handler';
import {provideEnv} from './env';
import {checkout} from './ids';
import {init, onDispose, TRANSACTION_NAME as transactionName, update} from './update';

export const moduleDefinition = checkout.define({
  provideEnv,
  init: trackTraceTransactionSpanEvent({transactionName, spanName: 'fmodule-checkout_init', fn: init}),
  update: trackTraceTransactionSpanEvent({transactionName, spanName: 'fmodule-checkout_update', fn: update}),
  onDispose: (state, env) => [handlePlacingDispose(state, env), onDispose(state)],
});
