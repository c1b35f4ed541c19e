import {orderedDocuments} from './ids';
import {init, update} from './update';

export const moduleDefinition = orderedDocuments.define({init, update});
