import {olvaLoyaltyInfo} from './ids';
import {init, update} from './update';

export const moduleDefinition = olvaLoyaltyInfo.define({init, update});
