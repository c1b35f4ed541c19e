import type {BoundProps} from '@lmco/core-runtime/views';
import type {
  AccountAddressesMsg,
  LOSE_STORE_MODAL,
  LOSSES_ON_CHECKOUT_MODAL,
  AccountAddressesState as State,
} from '@lmco/smodule-account-addresses';
import {
  isLoaded,
  makeCancelLoseStore,
  makeConfirmLoseStore,
  selectLoseStoreQuestion,
  selectLossesWarning,
} from '@lmco/smodule-account-addresses';
import {connectToAccountAddresses} from '@lmco/smodule-account-addresses/views';
import {ChangeQuestion} from '@lmco/smodule-address-losses/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import {t} from '../texts';

type Props = BoundProps<State, AccountAddressesMsg> & Pick<ScreenProps, 'navigation'>;

type Question = Pick<Props, 'dispatch' | 'navigation'> & {
  readonly makeConfirmMessage: () => AccountAddressesMsg;
  readonly makeCancelMessage: () => AccountAddressesMsg;
};

/** Closing the warning in any way means "no". */
export const useLossesWarningOnCheckout = ({
  dispatch,
  navigation,
  makeConfirmMessage,
  makeCancelMessage,
}: Question) => {
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(makeCancelMessage())),
    [dispatch, navigation, makeCancelMessage],
  );
  return {
    handleConfirmChangeAddress: () => dispatch(makeConfirmMessage()),
    handleCancelChangeAddress: () => navigation.goBack(),
  };
};

/** Keeps the text of the warning while the sheet closes, because the module has already cleared it. */
const useQuestion = <Question,>({state, dispatch, navigation}: Props, select: (state: State) => Question) => {
  const [question] = useState(() => select(state));
  const isLost = !isLoaded(state);
  // If the customer has signed out, there is nothing to confirm.
  useEffect(() => {
    if (isLost) navigation.goBack();
  }, [isLost, navigation]);
  const answers = useLossesWarningOnCheckout({
    dispatch,
    navigation,
    makeConfirmMessage: makeConfirmLoseStore,
    makeCancelMessage: makeCancelLoseStore,
  });
  return {...question, ...answers};
};

const LoseStore = (props: Props) => {
  const {message, lost, handleConfirmChangeAddress, handleCancelChangeAddress} = useQuestion(
    props,
    selectLoseStoreQuestion,
  );
  return (
    <ChangeQuestion
      title={t('addressChanged')}
      message={message}
      losses={lost}
      confirmText={t('confirmChangeAddress')}
      cancelText={t('cancelChangeAddress')}
      onConfirm={handleConfirmChangeAddress}
      onCancel={handleCancelChangeAddress}
      testID="LoseStoreWarning"
    />
  );
};

const LossesOnCheckout = (props: Props) => {
  const {title, message, handleConfirmChangeAddress, handleCancelChangeAddress} = useQuestion(
    props,
    selectLossesWarning,
  );
  return (
    <ChangeQuestion
      title={title}
      message={message}
      confirmText={t('confirmChangeAddress')}
      cancelText={t('cancelChangeAddress')}
      onConfirm={handleConfirmChangeAddress}
      onCancel={handleCancelChangeAddress}
      testID="LossesOnCheckout"
    />
  );
};

const ConnectedLoseStore = connectToAccountAddresses(LoseStore);
const ConnectedLosses = connectToAccountAddresses(LossesOnCheckout);

export const LoseStoreWarningModal = ({navigation}: ScreenProps<ScreenParams<typeof LOSE_STORE_MODAL>>) => (
  <ConnectedLoseStore navigation={navigation} />
);

export const LossesOnCheckoutModal = ({
  navigation,
}: ScreenProps<ScreenParams<typeof LOSSES_ON_CHECKOUT_MODAL>>) => <ConnectedLosses navigation={navigation} />;
