import {bankAttachment} from './messages';
import {init, update} from './update';

export const moduleDefinition = bankAttachment.define({init, update});
