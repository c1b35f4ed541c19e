import {bugReporter} from './messages';
import {init, update} from './update';

export const moduleDefinition = bugReporter.define({init, update});
