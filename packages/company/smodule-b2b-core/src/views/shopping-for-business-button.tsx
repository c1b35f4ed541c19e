import {EPaddings, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {LineControl, Rectangle} from '@lmco/dsgn-sstm/views';
import {memo, useMemo} from 'react';
import {b2bCore, SelectScenarioSource} from '../ids';
import {msgs} from '../messages';
import {t} from '../texts';
import {useB2BCore} from './use-b2b-core';

type Props = {readonly hasBottomDivider?: boolean; readonly testID?: string};

const go = () => b2bCore.dispatch(msgs.switchScenario({source: SelectScenarioSource.PROFILE_SWITCH}));

/** The row of the profile that leads to buying for a company. */
export const ShoppingForBusinessButton = memo(({hasBottomDivider = false, testID}: Props) => {
  const color = useStyles().theme.colors.text.textTertiary;
  const icon = useMemo(() => ({name: IconNames.paymentBusiness24, size: 'l', color}) as const, [color]);
  const isCompaniesExist = useB2BCore()?.isUserHasCompanies ?? false;
  return (
    <>
      <LineControl
        size="m"
        icon={icon}
        title={t(isCompaniesExist ? 'switchToCompany' : 'ordersForBusiness')}
        onPress={go}
        prefixTestID={testID}
      />
      {hasBottomDivider ? <Rectangle width="100%" height={1} marginVertical={EPaddings.x6} /> : null}
    </>
  );
});
