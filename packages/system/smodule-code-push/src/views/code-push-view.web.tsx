import type {CodePushView as CodePushViewType} from './code-push-view.types';

/** Every page that opens is the newest. */
export const CodePushView: CodePushViewType = () => null;
