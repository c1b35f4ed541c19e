import {retailerAnnounce} from './ids';
import {init, update} from './update';

export const moduleDefinition = retailerAnnounce.define({init, update});
