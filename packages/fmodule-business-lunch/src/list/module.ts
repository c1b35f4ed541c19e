/*
 * Ties the init and update of the combo list to its id.
 */
import {comboList} from '../ids';
import {init, update} from './update';

export const moduleDefinition = comboList.define({init, update});
