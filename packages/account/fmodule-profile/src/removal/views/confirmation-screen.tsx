import {getSupervisor} from '@lmco/core-runtime';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, ScreenWithHeader, Typography} from '@lmco/dsgn-sstm/views';
import {DEFAULT_CODE_LENGTH, DEFAULT_RESEND_TIMEOUT} from '@lmco/fmodule-authorization';
import type {BoundScreenProps} from '@lmco/smodule-navigation/views';
import {connectToRoute, useDisposeWithRoute} from '@lmco/smodule-navigation/views';
import {useEffect, useMemo} from 'react';
import {ScrollView, View} from 'react-native';
import {useLeaveWhenSignedOut} from '../../use-leave-when-signed-out';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {moduleDefinition} from '../module';
import {selector} from '../selector';
import {t} from '../texts';
import {RemoveProfileConfirmationButton} from './confirmation-button';
import {SMSInput} from './sms-input';

export {t} from '../texts';

type Props = BoundScreenProps<ReturnType<typeof selector>, Msg>;

const Confirmation = ({state, navigation, instanceID, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet);
  useLeaveWhenSignedOut(state.isAuthorized, navigation);
  // The module starts before this screen opens, and is disposed with it.
  const addDisposeCallback = useDisposeWithRoute();
  useEffect(
    () => addDisposeCallback(() => getSupervisor().dispose(instanceID)),
    [addDisposeCallback, instanceID],
  );
  const backButton = useMemo(
    () => ({
      icon: IconNames.arrowsArrowLeft24,
      style: 'secondary' as const,
      accessibilityLabel: t('accessibility.back'),
      onPress: () => dispatch(msgs.GoBack()),
      prefixTestID: 'Back',
    }),
    [dispatch],
  );
  return (
    <ScreenWithHeader leftButton={backButton} isWhite>
      <ScrollView contentContainerStyle={styles.content} automaticallyAdjustKeyboardInsets>
        <Typography.H3Bold accessibilityRole="header" style={styles.centred}>
          {t('confirmationScreen.title')}
        </Typography.H3Bold>
        <Typography.BodyM style={[styles.centred, styles.description]}>
          {t('confirmationScreen.description')}
        </Typography.BodyM>
        <Typography.BodyMBold style={styles.centred}>{state.phone}</Typography.BodyMBold>
        <SMSInput
          // A new key for each code clears and focuses the input.
          key={state.codeRequestedAt}
          value={state.code}
          errorMessage={state.codeError}
          cellsCount={DEFAULT_CODE_LENGTH}
          onChangeText={code => dispatch(msgs.CodeChanged(code))}
          onDetectCode={() => dispatch(msgs.RemoveProfile())}
        />
        <View style={styles.buttons}>
          {state.canCheckAgain ? (
            <ButtonDefault
              size="l"
              title={t('confirmationScreen.checkAgain')}
              onPress={() => dispatch(msgs.RemoveProfile())}
              prefixTestID="CheckAgain"
            />
          ) : null}
          <RemoveProfileConfirmationButton
            startTimeInMillis={state.codeRequestedAt}
            timeout={DEFAULT_RESEND_TIMEOUT}
            onPress={() => dispatch(msgs.ResendCode())}
          />
        </View>
      </ScrollView>
    </ScreenWithHeader>
  );
};

export const RemoveProfileConfirmationScreen = connectToRoute(moduleDefinition, Confirmation, selector);

const stylesheet = createStyleSheet(({colors, paddings}, {insets}) => ({
  content: {padding: paddings.x8, paddingBottom: paddings.x12 + insets.bottom},
  centred: {textAlign: 'center'},
  description: {marginTop: paddings.x6, color: colors.text.textSecondary},
  buttons: {gap: paddings.x4, marginTop: paddings.x12},
}));
