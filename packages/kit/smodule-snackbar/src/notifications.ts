import {ESpacings} from '@lmco/dsgn-sstm';

/** In milliseconds. LENGTH_INDEFINITE stays until it is closed. */
enum NotificationDuration {
  LENGTH_SHORT = 2000,
  LENGTH_LONG = 3500,
  LENGTH_INDEFINITE = 86_400_000,
}

export const NotificationPositions = {TOP: 'TOP', CENTER: 'CENTER', BOTTOM: 'BOTTOM'} as const;

export const DEFAULT_NOTIFICATION_MARGINS = {
  left: ESpacings.s16,
  right: ESpacings.s16,
  bottom: ESpacings.s16,
} as const;

export {NotificationDuration};
