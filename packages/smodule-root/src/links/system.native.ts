/*
 * Gets the link that opened the app and passes on later ones, until the returned function is
 * called.
 */
import {Linking} from 'react-native';
import type {SystemLinks} from './system.types';

export const systemLinks: SystemLinks = {
  getStartLink: () => Linking.getInitialURL(),
  watchLinks: onLink => {
    const subscription = Linking.addEventListener('url', ({url}) => onLink(url));
    return () => subscription.remove();
  },
};
