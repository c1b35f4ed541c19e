import {makeLateComponentHook, useSignal} from '@lmco/core-runtime/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {selectIsNotificationBellOnboardingEnabled} from '../state';
import type {RingButtonProps} from './bell';
import {Bell, service} from './bell';

const useBellHint = makeLateComponentHook(async () => (await import('./bell-hint')).BellHint);

/** Opens the notifications, and shows whether some are unread. */
export const RingButton = (props: RingButtonProps) => {
  const isIntroducing = selectIsNotificationBellOnboardingEnabled(useSignal(service).state);
  // Guests have no notifications.
  const hasHint = useIsAuthorized() && isIntroducing;
  const BellHint = useBellHint(hasHint);
  return <Bell {...props}>{hasHint && BellHint ? <BellHint /> : null}</Bell>;
};
