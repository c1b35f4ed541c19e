import type {CodePushView as CodePushViewType} from './code-push-view.types';

/** A web page always has the latest code. */
export const CodePushView: CodePushViewType = () => null;
