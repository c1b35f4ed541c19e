import type {CheckAccess} from './position.types';

export const isAccessGranted: CheckAccess = async () => {
  const {getForegroundPermissionsAsync} = await import('expo-location');
  return (await getForegroundPermissionsAsync()).granted;
};
