import type {Env} from '@lmco/core-runtime';
import {envWith} from '@lmco/core-runtime';

export type RootFlags = {
  /** The scheme into which the attribution service turns its links, without "://". */
  readonly deeplinkSchemeName: string;
};

const extra = {
  /** The system hands over what opened the app around the moment when the app becomes active. */
  appActiveTimeoutMs: 50,
};

export type RootEnv = Env<RootFlags> & Readonly<typeof extra>;

export const provideRootEnv = envWith<typeof extra, RootFlags>(extra);
