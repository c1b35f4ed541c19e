import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './update';

export const codePush = lateModule<Msg, State>('smodule-code-push', 'smodule');
export const instanceModuleId = codePush.id;
export const moduleId = codePush.moduleId;

/** Looks for new code of the app and brings it. Where there is no such service, nothing happens. */
export const spawnCodePushModule = codePush.spawn;
