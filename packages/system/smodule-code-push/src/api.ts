import {lateModule} from '@lmco/core-runtime';
import type {Msg} from './messages';
import type {State} from './update';

export const codePush = lateModule<Msg, State>('smodule-code-push', 'smodule');
export const instanceModuleId = codePush.id;
export const moduleId = codePush.moduleId;

/** Checks for new code of the app and downloads it. Does nothing on platforms without such updates. */
export const spawnCodePushModule = codePush.spawn;
