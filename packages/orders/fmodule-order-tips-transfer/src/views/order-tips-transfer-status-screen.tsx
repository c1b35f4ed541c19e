import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import type {SelectedState} from '../selector';
import {selectHumaneTorvenTipsTransferState} from '../selector';
import {ThanksForTips} from './thanks-for-tips';

const StatusScreen = ({
  state,
  dispatch,
}: Pick<BoundScreenProps<SelectedState, Msg>, 'state' | 'dispatch'>) => (
  <ThanksForTips
    state={state}
    onClose={() => dispatch(msgs.backPressed())}
    onNext={() => dispatch(msgs.tipsNextPartnerPressed())}
  />
);

export const OrderTipsTransferStatusScreen = connectToRoute(
  moduleDefinition,
  StatusScreen,
  selectHumaneTorvenTipsTransferState,
);
