import {loyaltyAccruals} from './ids';
import {init, update} from './update';

export const moduleDefinition = loyaltyAccruals.define({init, update});
