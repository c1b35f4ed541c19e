/*
 * Binds the initial load and the message handlers to the module's id.
 */
import {edmStatuses} from './ids';
import {init, update} from './update';

export const moduleDefinition = edmStatuses.define({init, update});
