import type {StateProvider} from '@lmco/core-runtime';
import {readLoyalties} from '@lmco/smodule-loyalties';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useFocusedEffect} from '@lmco/utils-views/views';
import type {BankIdMsg, OLVA_LOYALTY_OLVA_ID_AUTH} from '../ids';
import {bankIdMsgs} from '../ids';
import type {BankIdState} from '../state';
import {AuthorizationBottomSheet, selectStatusInfo} from '../views/invitation';
import {t} from '../views/texts';
import {moduleDefinition} from './module';

export {t} from '../views/texts';

/**
 * The loyalties are requested again after the bank id is attached. The sheet stays busy until they have
 * loaded.
 */
const select = ({type}: BankIdState, provider: StateProvider) => ({
  ...selectStatusInfo(provider, 'noOlvaId'),
  isBusy: type === 'AUTHORIZED' || readLoyalties(provider)?.type === 'REFETCHING',
});

type Props = BoundScreenProps<
  ReturnType<typeof select>,
  BankIdMsg,
  ScreenParams<typeof OLVA_LOYALTY_OLVA_ID_AUTH>
>;

const BankIdSheet = ({state, dispatch, route}: Props) => {
  useFocusedEffect(() => {
    dispatch(bankIdMsgs.focused());
    return () => dispatch(bankIdMsgs.blurred());
  }, [dispatch]);
  return (
    <AuthorizationBottomSheet
      {...state}
      intent={route.params.flags.intent}
      name={t('olvaId')}
      buttonTitle={t('attach')}
      onPress={() => dispatch(bankIdMsgs.tapAttach())}
      onClose={() => dispatch(bankIdMsgs.close())}
      testID="OlvaLoyaltyOlvaIdAuth"
    />
  );
};

export const OlvaLoyaltyOlvaIdAuth = connectToRoute(moduleDefinition, BankIdSheet, select);
