import type {BoundProps} from '@lmco/core-runtime/views';
import {connect, useDisposeOnUnmountHandler} from '@lmco/core-runtime/views';
import type {Msg} from '../ids';
import {moduleDefinition} from '../module';
import type {Selected} from '../state';
import {selector} from '../state';
import {TotalAccruals} from './total-accruals';

type Props = {readonly testID?: string};

const Statistic = ({state, testID}: BoundProps<Selected, Msg> & Props) => {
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

const Bound = connect(moduleDefinition, Statistic, selector);

/**
 * The number of bonuses that a member has received and spent. It loads on mount, and disappears if there are
 * none.
 */
export const ChargeAndAccrualStatistic = ({testID}: Props) => (
  <Bound {...useDisposeOnUnmountHandler()} testID={testID} />
);
