import {spentBonuses} from './ids';
import {init, update} from './update';

export const moduleDefinition = spentBonuses.define({init, update});
