import {BackHandler} from 'react-native';
import type {BlockBackButton} from './back-button.types';

export const blockBackButton: BlockBackButton = () => {
  const subscription = BackHandler.addEventListener('hardwareBackPress', () => true);
  return () => subscription.remove();
};
