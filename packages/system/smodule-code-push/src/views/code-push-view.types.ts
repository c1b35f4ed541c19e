import type {ReactNode} from 'react';

/** Tells of new code that is on its way, and lets the customer start the app anew with it. */
export type CodePushView = () => ReactNode;
