import {BackHandler} from 'react-native';
import type {ListenToBackPress} from './back-press.types';

export const listenToBackPress: ListenToBackPress = handler => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', handler);
  return () => subscription.remove();
};
