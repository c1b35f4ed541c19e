import {retailerAccruals} from './ids';
import {init, update} from './update';

export const moduleDefinition = retailerAccruals.define({init, update});
