import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';

export type RootFlags = {
  /** The scheme of app links, without "://". The attribution service's links are converted to it. */
  readonly deeplinkSchemeName: string;
};

const extra = {
  /** The system passes on what opened the app around the time when the app becomes active. */
  appActiveTimeoutMs: 50,
};

export type RootEnv = Env<RootFlags> & Readonly<typeof extra>;

export const provideRootEnv = envWith<typeof extra, RootFlags>(extra);
