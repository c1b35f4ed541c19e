/*
 * Two modal questions about a change of address are connected here to the account-addresses
 * module, each showing what would be lost by it. Both take their handlers from one hook, which
 * reports on mount that the question was shown and turns presses into a confirm or a cancel
 * message. The exported screens pass on navigation alone; state and dispatch come from the
 * connection.
 */
import type {BoundProps} from '@lmco/core-runtime/views';
import type {
  AccountAddressesMsg,
  AccountAddressesState,
  LOSE_STORE_MODAL,
  LOSSES_ON_CHECKOUT_MODAL,
} from '@lmco/smodule-account-addresses';
import {
  makeCancelLoseStore,
  makeConfirmLoseStore,
  makeLoseStoreModalWasShowed,
  selectLoseStoreQuestion,
  selectLossesWarning,
} from '@lmco/smodule-account-addresses';
import {connectToAccountAddresses} from '@lmco/smodule-account-addresses/views';
import {ChangeQuestion} from '@lmco/smodule-address-losses/views';
import type {ScreenParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {t} from '../texts';

type Props = BoundProps<AccountAddressesState, AccountAddressesMsg> & Pick<ScreenProps, 'navigation'>;

/**
 * Makers are passed instead of messages. The cancel maker is a dependency of the effect below, so
 * a function made anew on each render would report the question as shown each time.
 */
type Question = Pick<Props, 'dispatch' | 'navigation'> & {
  readonly makeConfirmMessage: () => AccountAddressesMsg;
  readonly makeCancelMessage: () => AccountAddressesMsg;
};

/** Leaving the question in any way means "no". */
export const useLossesWarningOnCheckout = ({
  dispatch,
  navigation,
  makeConfirmMessage,
  makeCancelMessage,
}: Question) => {
  useEffect(() => {
    dispatch(makeLoseStoreModalWasShowed());
    // This fires for every removal of the screen, also one that follows a press, so a cancel
    // message can come after a confirm. The returned function takes the listener off again on
    // unmount.
    return navigation.addListener('beforeRemove', () => dispatch(makeCancelMessage()));
  }, [dispatch, navigation, makeCancelMessage]);
  return {
    handleConfirmChangeAddress: () => dispatch(makeConfirmMessage()),
    handleCancelChangeAddress: () => dispatch(makeCancelMessage()),
  };
};

/**
 * Both modals answer with the same two messages, so a message doesn't say which question was on
 * the screen.
 */
const useQuestion = ({dispatch, navigation}: Props) =>
  useLossesWarningOnCheckout({
    dispatch,
    navigation,
    makeConfirmMessage: makeConfirmLoseStore,
    makeCancelMessage: makeCancelLoseStore,
  });

const LoseStore = (props: Props) => {
  const {handleConfirmChangeAddress, handleCancelChangeAddress} = useQuestion(props);
  const {message, lost} = selectLoseStoreQuestion(props.state);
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
  const {handleConfirmChangeAddress, handleCancelChangeAddress} = useQuestion(props);
  // The selector's result is spread first, so the props written after it win over a key of the
  // same name.
  return (
    <ChangeQuestion
      {...selectLossesWarning(props.state)}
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
