import type {CodePush} from './code-push-module.types';

/** A page is new each time it is opened. */
export const CodePushModule: CodePush | undefined = undefined;
