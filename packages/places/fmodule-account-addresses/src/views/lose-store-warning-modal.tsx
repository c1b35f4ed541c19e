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
  selectLoseStoreWarning,
  selectLossesWarning,
} from '@lmco/smodule-account-addresses';
import {connectToAccountAddresses} from '@lmco/smodule-account-addresses/views';
import {ChangeConfirmation} from '@lmco/smodule-address-losses/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import {t} from '../texts';

type Props = BoundProps<State, AccountAddressesMsg> & Pick<ScreenProps, 'navigation'>;

type WarningOptions = Pick<Props, 'dispatch' | 'navigation'> & {
  readonly makeConfirmMessage: () => AccountAddressesMsg;
  readonly makeCancelMessage: () => AccountAddressesMsg;
};

/** Closing the warning in any way means "no". */
export const useLossesWarningOnCheckout = ({
  dispatch,
  navigation,
  makeConfirmMessage,
  makeCancelMessage,
}: WarningOptions) => {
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
const useLossesWarning = <Question,>(
  {state, dispatch, navigation}: Props,
  select: (state: State) => Question,
) => {
  const [question] = useState(() => select(state));
  const isSignedOut = !isLoaded(state);
  // If the customer has signed out, there is nothing to confirm.
  useEffect(() => {
    if (isSignedOut) navigation.goBack();
  }, [isSignedOut, navigation]);
  const answers = useLossesWarningOnCheckout({
    dispatch,
    navigation,
    makeConfirmMessage: makeConfirmLoseStore,
    makeCancelMessage: makeCancelLoseStore,
  });
  return {...question, ...answers};
};

const LoseStore = (props: Props) => {
  const {message, lost, handleConfirmChangeAddress, handleCancelChangeAddress} = useLossesWarning(
    props,
    selectLoseStoreWarning,
  );
  return (
    <ChangeConfirmation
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
  const {title, message, handleConfirmChangeAddress, handleCancelChangeAddress} = useLossesWarning(
    props,
    selectLossesWarning,
  );
  return (
    <ChangeConfirmation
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
