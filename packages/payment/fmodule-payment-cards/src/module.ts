import './handlers';
import {paymentCards} from './ids';
import {init, update} from './update';

export const moduleDefinition = paymentCards.define({init, update});
