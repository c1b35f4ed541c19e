import {StepsBar} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {FILLED, getProgressStep, PIECES} from '../progress';

/** How far an order is. Readers have it from the words beside it. */
export const ProgressBar = ({shipmentState}: {readonly shipmentState: string}) => {
  const step = getProgressStep(shipmentState);
  if (step === undefined) return null;
  return (
    <View aria-hidden>
      <StepsBar count={PIECES} done={FILLED[step] ?? 0} />
    </View>
  );
};
