import type {Atom} from '@lmco/core-models';

export const EAppVersionState = {INSTALL: 'install', UPDATE: 'update', OPEN: 'open'} as const;
export type EAppVersionState = (typeof EAppVersionState)[keyof typeof EAppVersionState];

/**
 * Tells whether this launch is the first one, the first of a new version, or neither. The result stays the
 * same for the whole launch.
 */
export const createAppVersionStateProvider = ({
  getCurrentAppVersion,
  lastStoredAppVersionAtom,
}: {
  readonly getCurrentAppVersion: () => string;
  readonly lastStoredAppVersionAtom: Pick<Atom<string | null | undefined>, 'deref' | 'reset'>;
}) => {
  const stored = lastStoredAppVersionAtom.deref() ?? undefined;
  const current = getCurrentAppVersion();
  if (current !== stored) lastStoredAppVersionAtom.reset(current);
  const known = stored === current ? EAppVersionState.OPEN : EAppVersionState.UPDATE;
  const state = stored === undefined ? EAppVersionState.INSTALL : known;
  return {getAppVersionState: (): EAppVersionState => state};
};
