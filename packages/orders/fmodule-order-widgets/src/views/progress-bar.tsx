import {StepsBar} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {FILLED_SEGMENTS, getProgressStep, SEGMENT_COUNT} from '../progress';

type Props = {
  readonly shipmentState: string;
  /** The order is waiting in the store for the customer, so its progress is complete. */
  readonly isWaiting?: boolean | undefined;
};

/** The progress of an order. Hidden from screen readers, because the text next to it says the same. */
export const ProgressBar = ({shipmentState, isWaiting = false}: Props) => {
  const step = getProgressStep(shipmentState);
  if (step === undefined) return null;
  return (
    <View aria-hidden>
      <StepsBar count={SEGMENT_COUNT} done={isWaiting ? SEGMENT_COUNT : (FILLED_SEGMENTS[step] ?? 0)} />
    </View>
  );
};
