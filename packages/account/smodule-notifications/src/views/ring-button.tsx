import {lateView, useSignal} from '@lmco/core-runtime/views';
import {useIsAuthorized} from '@lmco/smodule-auth/views';
import {selectIsNotificationBellOnboardingEnabled} from '../state';
import type {RingButtonProps} from './bell';
import {Bell, service} from './bell';

const useBellWithHint = lateView(async () => (await import('./bell-with-hint')).BellWithHint);

/** Leads to the notifications, and tells whether some wait to be read. */
export const RingButton = (props: RingButtonProps) => {
  const isIntroducing = selectIsNotificationBellOnboardingEnabled(useSignal(service).state);
  // Nobody writes to a guest.
  const hasHint = useIsAuthorized() && isIntroducing;
  const BellWithHint = useBellWithHint(hasHint);
  return hasHint && BellWithHint ? <BellWithHint {...props} /> : <Bell {...props} />;
};
