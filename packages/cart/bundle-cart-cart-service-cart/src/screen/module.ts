import './handlers';
import {PerformanceMonitor, trackTraceTransactionSpanEvent} from '@lmco/smodule-monitoring';
import {cartScreen} from '../ids';
import {CART_FLOW} from './flow';
import {init, onDispose, update} from './update';

const trace = <Args extends readonly unknown[], Result>(spanName: string, fn: (...args: Args) => Result) =>
  trackTraceTransactionSpanEvent({transactionName: CART_FLOW, spanName, fn});

const tracedInit = trace('cartService_cart_init', init);

export const moduleDefinition = cartScreen.define({
  init: env => {
    PerformanceMonitor.startCustomTransaction({name: CART_FLOW});
    return tracedInit(env);
  },
  update: trace('cartService_cart_update', update),
  onDispose: (state, env) => {
    PerformanceMonitor.finishCustomTransaction({transactionName: CART_FLOW});
    return onDispose(state, env);
  },
});
