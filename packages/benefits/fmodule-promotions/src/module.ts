import './handlers';
import {promotions} from './ids';
import {init, update} from './update';

export const moduleDefinition = promotions.define({init, update});
