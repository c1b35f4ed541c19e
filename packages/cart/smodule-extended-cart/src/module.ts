import {trackTraceTransactionSpanEvent} from '@lmco/smodule-monitoring';
import {extendedCart} from './ids';
import {init, update} from './update';

const transactionName = 'cart_flow';

export const moduleDefinition = extendedCart.define({
  init: trackTraceTransactionSpanEvent({transactionName, spanName: 'smodule-cart-api_init', fn: init}),
  update: trackTraceTransactionSpanEvent({transactionName, spanName: 'smodule-cart-api_update', fn: update}),
});
