import {startActivity, stopActivity, updateActivity} from 'expo-live-activity';
import type {Activities, LiveActivityState} from './activities.types';
import {t} from './texts';

/** The progress of an order in each state, from the store to the door. */
const PROGRESS = {
  pending: 0.05,
  ready: 0.1,
  collecting: 0.35,
  ready_to_ship: 0.6,
  shipping: 0.8,
  shipped: 1,
} as const;

const isKnown = (status: string): status is keyof typeof PROGRESS => Object.hasOwn(PROGRESS, status);

const toActivityProps = ({status, vertical, hours}: LiveActivityState) => {
  const known = isKnown(status) ? status : 'pending';
  return {
    title: t(`status.${known}`, {context: vertical.toLowerCase()}),
    ...(known !== 'shipped' && {subtitle: t('time', {time: hours})}),
    progressBar: {progress: PROGRESS[known]},
  };
};

/**
 * Older devices have no live activities, and customers can switch them off or swipe one away. In all these
 * cases nothing is shown.
 */
const tryOrUndefined = <Result>(work: () => Result): Result | undefined => {
  try {
    return work();
  } catch {
    return undefined;
  }
};

export const activities: Activities = {
  start: state =>
    tryOrUndefined(() =>
      startActivity(toActivityProps(state), {
        backgroundColor: '#FFFFFF',
        titleColor: '#24282B',
        subtitleColor: '#5F6B73',
        progressViewTint: '#24282B',
        deepLinkUrl: `order/${state.orderNumber}/shipment/${state.shipmentNumber}`,
      }),
    ) || undefined,
  update: (id, state) => tryOrUndefined(() => updateActivity(id, toActivityProps(state))),
  end: id => tryOrUndefined(() => stopActivity(id, {title: t('status.shipped'), progressBar: {progress: 1}})),
};
