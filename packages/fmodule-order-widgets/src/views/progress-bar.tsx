import {StepsBar} from '@lmco/dsgn-sstm/views';
import {FILLED, getProgressStep, PIECES} from '../progress';

/** How far an order is. The words beside it say the same to readers. */
export const ProgressBar = ({shipmentState}: {readonly shipmentState: string}) => {
  const step = getProgressStep(shipmentState);
  if (step === undefined) return null;
  return <StepsBar count={PIECES} done={FILLED[step] ?? 0} />;
};
