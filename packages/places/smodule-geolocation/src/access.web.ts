import type {CheckAccess} from './position.types';

export const isAccessGranted: CheckAccess = async () => {
  try {
    return (await navigator.permissions.query({name: 'geolocation'})).state === 'granted';
  } catch {
    // Without this API, reading the position would open the browser's permission prompt.
    return false;
  }
};
