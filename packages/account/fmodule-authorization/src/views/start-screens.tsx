import {useDispatch} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {useFullscreenLoader} from '@lmco/smodule-global-loader/views';
import {useNavigation} from '@lmco/smodule-navigation/views';
import {useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {AuthScreenContainer} from './auth-screen-container';
import {connectStartScreen} from './connect-start-screen';
import {FormFooter} from './form-footer';
import {Heading} from './heading';
import {PhoneForm} from './phone-form';
import {AuthProvidersBlock, OlvaOnlyProvidersBlock, SavingAuthProvidersBlock, VektoIcon} from './providers';
import {selectAuthByPhoneScreen, selectAuthorizationScreen, selectPhoneConfirmationScreen} from './view-data';

export {t} from '../texts';

type Props<S> = {
  readonly state: S;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID: string;
};

const AuthorizationsScreen = ({
  state,
  dispatch,
  screenTestID,
}: Props<ReturnType<typeof selectAuthorizationScreen>>) => {
  const {styles} = useStyles(stylesheet);
  const on = useDispatch(dispatch);
  useFullscreenLoader(state.isLoading);
  const form = {state, dispatch, testID: screenTestID};
  return (
    <AuthScreenContainer onClose={on(msgs.close())} footer={<FormFooter {...form} />} testID={screenTestID}>
      <Heading
        title={state.titleFirstString}
        secondLine={
          state.isOlvabankAuthEnabled ? (
            <View style={styles.secondLine}>
              <Typography.H2Bold>{state.titleSecondString}</Typography.H2Bold>
              <VektoIcon />
            </View>
          ) : null
        }
        body={state.description}
        image={state.image}
      />
      {state.isOlvaAuthOnlyEnabled ? (
        <OlvaOnlyProvidersBlock
          olvabankText={state.continueButtonText}
          onOlvabankPress={on(msgs.savingIdLogin())}
          testID={screenTestID}
        />
      ) : state.isPhoneAuthOnlyEnabled ? (
        <PhoneForm {...form} />
      ) : (
        <AuthProvidersBlock
          isOlvabankAuthEnabled={state.isOlvabankAuthEnabled}
          olvabankText={state.olvabankText}
          onOlvabankPress={on(msgs.savingIdLogin())}
          appleText={state.appleText}
          onApplePress={state.appleIdInstModule ? on(msgs.appleIdLogin()) : undefined}
          authByPhoneText={state.authByPhoneText}
          onPhonePress={on(msgs.choosePhone())}
          authForB2BText={state.authForB2BText}
          onB2BPress={state.isShowSwitcher ? on(msgs.chooseBusiness()) : undefined}
          testID={screenTestID}
        />
      )}
    </AuthScreenContainer>
  );
};

const PhoneScreen = ({state, dispatch, screenTestID}: Props<ReturnType<typeof selectAuthByPhoneScreen>>) => {
  const {styles} = useStyles(stylesheet);
  const on = useDispatch(dispatch);
  useFullscreenLoader(state.isLoading);
  const navigation = useNavigation();
  useEffect(
    () => navigation.addListener('beforeRemove', () => dispatch(msgs.phoneScreenClosed())),
    [navigation, dispatch],
  );
  const form = {state, dispatch, testID: screenTestID};
  return (
    <AuthScreenContainer
      onClose={on(msgs.close())}
      // If there are other ways to sign in, the customer chose this one on the previous screen.
      onBack={state.isPhoneAuthOnlyEnabled ? undefined : on(msgs.goBack())}
      footer={<FormFooter {...form} />}
      testID={screenTestID}
    >
      <Heading title={state.title} body={state.body} image={state.image} />
      {state.isOlvaAuthOnlyEnabled ? (
        <OlvaOnlyProvidersBlock
          olvabankText={state.continueButtonText}
          onOlvabankPress={on(msgs.savingIdLogin())}
          testID={screenTestID}
        />
      ) : (
        <PhoneForm {...form} />
      )}
      {state.isOlvabankAuthEnabled && !state.isOlvaAuthOnlyEnabled ? (
        <View style={styles.otherWay}>
          <SavingAuthProvidersBlock
            olvabankText={state.olvabankText}
            isOlvabankWithText={state.isOlvabankWithText}
            olvaIdMessage={state.olvaIdMessage}
            onOlvabankPress={on(msgs.savingIdLogin())}
            testID={screenTestID}
          />
        </View>
      ) : null}
    </AuthScreenContainer>
  );
};

export const AuthorizationsScreenZerp = connectStartScreen(AuthorizationsScreen, selectAuthorizationScreen);
export const AuthByPhoneScreen = connectStartScreen(PhoneScreen, selectAuthByPhoneScreen);
export const PhoneConfirmationScreenZerp = connectStartScreen(PhoneScreen, selectPhoneConfirmationScreen);

const stylesheet = createStyleSheet(({components, paddings}) => ({
  secondLine: {...components.rowAI, gap: paddings.x4},
  otherWay: {paddingTop: paddings.x8},
}));
