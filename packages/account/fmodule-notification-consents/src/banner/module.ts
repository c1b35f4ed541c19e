import {consentsBanner} from '../ids';
import {init, update} from './update';

export const moduleDefinition = consentsBanner.define({init, update});
