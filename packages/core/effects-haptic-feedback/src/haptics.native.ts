import {Vibration} from 'react-native';
import type {HapticType, PlayHaptic} from './haptics.types';

const FALLBACK_VIBRATION_MS = 10;

const play = async (type: HapticType): Promise<void> => {
  const haptics = await import('expo-haptics');
  const {ImpactFeedbackStyle: Impact, NotificationFeedbackType: Notification} = haptics;
  switch (type) {
    case 'selection':
      return haptics.selectionAsync();
    case 'impactLight':
      return haptics.impactAsync(Impact.Light);
    case 'impactMedium':
      return haptics.impactAsync(Impact.Medium);
    case 'impactHeavy':
      return haptics.impactAsync(Impact.Heavy);
    case 'rigid':
      return haptics.impactAsync(Impact.Rigid);
    case 'soft':
      return haptics.impactAsync(Impact.Soft);
    case 'notificationSuccess':
      return haptics.notificationAsync(Notification.Success);
    case 'notificationWarning':
      return haptics.notificationAsync(Notification.Warning);
    case 'notificationError':
      return haptics.notificationAsync(Notification.Error);
  }
};

export const playHaptic: PlayHaptic = (type, options) => {
  play(type).catch(() => {
    if (options.enableVibrateFallback) Vibration.vibrate(FALLBACK_VIBRATION_MS);
  });
};
