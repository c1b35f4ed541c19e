import {isOlvaReturn} from '@lmco/core-device';
import {Linking} from 'react-native';
import type {SystemLinks} from './system.types';

export const systemLinks: SystemLinks = {
  getStartLink: async () => {
    const url = await Linking.getInitialURL();
    return url && isOlvaReturn(url) ? null : url;
  },
  watchLinks: (_linkHost, onLink) => {
    const subscription = Linking.addEventListener('url', ({url}) => {
      if (!isOlvaReturn(url)) onLink(url);
    });
    return () => subscription.remove();
  },
  hasSeparateWebsite: true,
};
