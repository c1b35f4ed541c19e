/*
 * Ties the init and update of the combo customization to its id.
 */
import {comboCustomization} from './ids';
import {init, update} from './update';

export const moduleDefinition = comboCustomization.define({init, update});
