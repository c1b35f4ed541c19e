import {stadiumList} from './ids';
import {init, update} from './update';

export const moduleDefinition = stadiumList.define({init, update});
