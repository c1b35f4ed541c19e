import {olvaPrimeModal} from './messages';
import {init, update} from './update';

export const moduleDefinition = olvaPrimeModal.define({init, update});
