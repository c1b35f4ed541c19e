import {promocodesBadge} from '../ids';
import {init, update} from './update';

export const moduleDefinition = promocodesBadge.define({init, update});
