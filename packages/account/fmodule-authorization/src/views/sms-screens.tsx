import {useFullscreenLoader} from '@lmco/smodule-global-loader/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useRef} from 'react';
import type {Msg} from '../messages';
import {
  msgs,
  onBackPressFromPhoneSmsConfirmationScreen,
  onSmsPhoneConfirmationPressedToChangePhone,
  onSmsScreenChangePhoneMsg,
  smsScreenBackButtonPressed,
} from '../messages';
import {moduleDefinition} from '../module';
import type {AuthorizationParams} from '../state';
import {SmsConfirmationContainer} from './sms-confirmation';
import {selectSmsScreen} from './view-data';

export {t} from '../texts';

type Props = ScreenProps<Pick<AuthorizationParams, 'postAuthorizationInvoker'> | undefined> & {
  readonly state: ReturnType<typeof selectSmsScreen>;
  readonly dispatch: (message: Msg) => void;
};

/** Messages that the screen sends when the customer leaves it. */
type ExitMessages = {readonly dismiss: Msg; readonly back?: Msg; readonly changeNumber: Msg};

const makeSmsScreen = ({dismiss, back, changeNumber}: ExitMessages) =>
  connectToRoute(
    moduleDefinition,
    ({state, dispatch, route, navigation}: Props) => {
      // The module resets its state before the screen has closed, so the last state stays visible until then.
      const shown = useRef(state);
      if (!state.isCoordinatorStarted) shown.current = state;
      const {hasSentCode, isCoordinatorStarted, ...code} = shown.current;
      useFullscreenLoader(state.isLoading);
      const invoker = route.params?.postAuthorizationInvoker;
      useEffect(() => {
        if (invoker) dispatch(msgs.invokerChanged(invoker));
      }, [invoker, dispatch]);
      useEffect(() => {
        // The customer came here with the browser's "forward" button, but no code was sent.
        if (!hasSentCode && navigation.canGoBack()) navigation.goBack();
      }, [hasSentCode, navigation]);
      return (
        <SmsConfirmationContainer
          {...code}
          onDismiss={() => dispatch(dismiss)}
          onBackPress={back && (() => dispatch(back))}
          onChangeNumberPress={() => dispatch(changeNumber)}
          dispatch={dispatch}
          screenTestID={route.name}
        />
      );
    },
    selectSmsScreen,
  );

export const SmsConfirmationScreenZerp = makeSmsScreen({
  dismiss: smsScreenBackButtonPressed,
  back: onSmsScreenChangePhoneMsg,
  changeNumber: onSmsScreenChangePhoneMsg,
});

export const PhoneSmsConfirmationScreenZerp = makeSmsScreen({
  dismiss: onBackPressFromPhoneSmsConfirmationScreen,
  changeNumber: onSmsPhoneConfirmationPressedToChangePhone,
});
