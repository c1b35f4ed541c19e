import type {CodePush} from './code-push-module.types';

/** A web page has the latest code each time it is opened. */
export const CodePushModule: CodePush | undefined = undefined;
