import {lateView, useSignal} from '@lmco/core-runtime/views';
import {selectIsNotificationBellOnboardingEnabled} from '../state';
import type {RingButtonProps} from './bell';
import {Bell, service} from './bell';

const useBellWithHint = lateView(async () => (await import('./bell-with-hint')).BellWithHint);

/** Leads to the notifications, and tells whether some wait to be read. */
export const RingButton = (props: RingButtonProps) => {
  const hasHint = selectIsNotificationBellOnboardingEnabled(useSignal(service).state);
  const BellWithHint = useBellWithHint(hasHint);
  return hasHint && BellWithHint ? <BellWithHint {...props} /> : <Bell {...props} />;
};
