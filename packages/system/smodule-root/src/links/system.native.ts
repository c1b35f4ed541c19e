import {IS_ANDROID, isOlvaReturn} from '@lmco/core-device';
import {requireOptionalNativeModule} from 'expo';
import {Linking} from 'react-native';
import type {SystemLinks} from './system.types';

type Updates = {readonly initialContext?: {readonly restartCount?: number}};

/** Whether an update has restarted the app's code since the customer opened the app. */
const isRestarted = (): boolean =>
  (requireOptionalNativeModule<Updates>('ExpoUpdates')?.initialContext?.restartCount ?? 0) > 0;

const getWindowLink = async (): Promise<string | null> => {
  const url = await Linking.getInitialURL();
  return url && isOlvaReturn(url) ? null : url;
};

export const systemLinks: SystemLinks = {
  getStartLink: async () => {
    const url = await getWindowLink();
    // After a restart, the system returns the link that was opened before.
    return url && isRestarted() ? null : url;
  },
  // iOS sends an event for this link, and still returns the first one here.
  getNewWindowLink: async () => (IS_ANDROID ? getWindowLink() : null),
  watchLinks: (_linkHost, onLink) => {
    const subscription = Linking.addEventListener('url', ({url}) => {
      if (!isOlvaReturn(url)) onLink(url);
    });
    return () => subscription.remove();
  },
  hasSeparateWebsite: true,
};
