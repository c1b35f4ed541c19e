import type {CheckAccess} from './position.types';

export const isAccessGranted: CheckAccess = async () => {
  try {
    return (await navigator.permissions.query({name: 'geolocation'})).state === 'granted';
  } catch {
    // A browser that doesn't tell would ask the customer.
    return false;
  }
};
