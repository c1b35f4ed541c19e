import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {Msg} from '../ids';
import {moduleDefinition} from '../module';
import type {SelectedStatistics} from '../state';
import {selector} from '../state';
import {TotalAccruals} from './total-accruals';

type Props = {readonly testID?: string};

const Statistic = ({state, testID}: BoundProps<SelectedStatistics, Msg> & Props) => {
  const {isLoading, isError, isEmpty, loyaltyStatistics} = state;
  return isError || isEmpty ? null : (
    <TotalAccruals
      isLoading={isLoading}
      accrualTotal={loyaltyStatistics?.accrualTotal}
      chargeTotal={loyaltyStatistics?.chargeTotal}
      testID={testID}
    />
  );
};

const ConnectedStatistic = connect(moduleDefinition, Statistic, selector);

/**
 * The number of bonuses that a member has received and spent. It loads on mount, and disappears if there are
 * none.
 */
export const ChargeAndAccrualStatistic = ({testID}: Props) => (
  <ConnectedStatistic {...useDisposeOnUnmountHandler()} testID={testID} />
);
