import {offerDetails} from './ids';
import {init, update} from './update';

export const moduleDefinition = offerDetails.define({init, update});
