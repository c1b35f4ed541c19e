import {StepsBar} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {FILLED, getProgressStep, PIECES} from '../progress';

type Props = {
  readonly shipmentState: string;
  /** In the shop, for the customer to fetch it: its way has ended. */
  readonly isWaiting?: boolean | undefined;
};

/** How far an order is. Readers have it from the words beside it. */
export const ProgressBar = ({shipmentState, isWaiting = false}: Props) => {
  const step = getProgressStep(shipmentState);
  if (step === undefined) return null;
  return (
    <View aria-hidden>
      <StepsBar count={PIECES} done={isWaiting ? PIECES : (FILLED[step] ?? 0)} />
    </View>
  );
};
