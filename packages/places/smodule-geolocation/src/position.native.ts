import {isAccessGranted} from './access';
import type {ReadPosition} from './position.types';

export const readPosition: ReadPosition = async () => {
  if (!(await isAccessGranted())) return {type: 'DECLINED'};
  const {getCurrentPositionAsync} = await import('expo-location');
  const {latitude, longitude, accuracy} = (await getCurrentPositionAsync()).coords;
  return {type: 'SUCCESS', data: {latitude, longitude, accuracy}};
};
