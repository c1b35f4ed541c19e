import type {PermissionGroup, PermissionsPlatform} from './permissions.types';
import {permissionsPlatform} from './permissions-platform';

export type PermissionCallbacks = {
  /** It had been granted before. */
  readonly onSuccess?: () => void;
  readonly onPermissionGranted?: () => void;
  /** The customer can't be asked again: only the system's settings help. */
  readonly onPermissionForbidden?: () => void;
  readonly onPermissionDenied?: () => void;
};

/** Each check asks the customer when it must, and ends once one callback was called. */
export type PermissionsService = {
  readonly checkLocation: (callbacks: PermissionCallbacks) => Promise<void>;
  /** Whoever is the first to listen lets `app.json` ask for it: until then every phone refuses. */
  readonly checkMicrophone: (callbacks: PermissionCallbacks) => Promise<void>;
  readonly checkIdfa: (callbacks: PermissionCallbacks) => Promise<void>;
};

export const createPermissionsService = (
  platform: PermissionsPlatform = permissionsPlatform,
): PermissionsService => {
  const makeCheck = (group: PermissionGroup) => async (callbacks: PermissionCallbacks) => {
    const known = await platform.check(group);
    if (known.every(status => status === 'granted')) {
      callbacks.onSuccess?.();
      return;
    }
    const answers = await platform.request(group);
    if (answers.every(status => status === 'granted')) callbacks.onPermissionGranted?.();
    else if (answers.includes('denied')) callbacks.onPermissionDenied?.();
    else callbacks.onPermissionForbidden?.();
  };
  return {
    checkLocation: makeCheck('location'),
    checkMicrophone: makeCheck('microphone'),
    checkIdfa: makeCheck('idfa'),
  };
};
