import {comboList} from '../ids';
import {endOrdering} from '../shared/ordering';
import {init, update} from './update';

export const moduleDefinition = comboList.define({init, update, onDispose: endOrdering});
