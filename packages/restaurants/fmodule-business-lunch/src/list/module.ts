import {comboList} from '../ids';
import {hideOrderLoader} from '../shared/ordering';
import {init, update} from './update';

export const moduleDefinition = comboList.define({init, update, onDispose: hideOrderLoader});
