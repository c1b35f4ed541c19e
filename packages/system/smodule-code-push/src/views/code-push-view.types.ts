import type {ReactNode} from 'react';

/** Shows that new code is being downloaded, and lets the customer restart the app with it. */
export type CodePushView = () => ReactNode;
