import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, Link, SMSCode, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {useTimoutTimer} from '@lmco/utils-views/views';
import {Text, View} from 'react-native';
import type {Msg} from '../messages';
import {msgs} from '../messages';
import {t} from '../texts';
import {AuthScreenContainer} from './auth-screen-container';
import {Heading} from './heading';

type ResendProps = {
  readonly startTimeInMillis: number;
  readonly timeout: number;
  readonly resendCode: () => void;
  readonly testID?: string;
};

export const ResendCodeButton = ({startTimeInMillis, timeout, resendCode, testID}: ResendProps) => {
  const count = useTimoutTimer(startTimeInMillis, timeout);
  return (
    <ButtonDefault
      size="l"
      buttonStyle="secondary"
      isDisabled={count > 0}
      title={count > 0 ? t('buttons.sendSmsDelay', {count}) : t('buttons.sendSmsAgain')}
      accessibilityLabel={
        count > 0 ? t('accessibility.sendSmsDelayText', {count}) : t('buttons.sendSmsAgain')
      }
      onPress={resendCode}
      prefixTestID={testID}
    />
  );
};

type ContainerProps = {
  readonly onDismiss: () => void;
  readonly onBackPress?: () => void;
  readonly onChangeNumberPress: () => void;
  readonly codeLength: number;
  readonly resendLimit: number;
  readonly maskedPhone: string;
  readonly smsSendDate: number;
  readonly smsCode: string;
  readonly isSmsCodeIncorrect: boolean;
  readonly smsCodeError?: string;
  readonly isLoading?: boolean;
  readonly dispatch: (message: Msg) => void;
  readonly screenTestID: string;
  /** Automated tests focus the input themselves. */
  readonly isE2e?: boolean;
};

export const SmsConfirmationContainer = ({
  onDismiss,
  onBackPress,
  onChangeNumberPress,
  codeLength,
  resendLimit,
  maskedPhone,
  smsSendDate,
  smsCode,
  isSmsCodeIncorrect,
  smsCodeError,
  isLoading = false,
  dispatch,
  screenTestID,
  isE2e = false,
}: ContainerProps) => {
  const {styles} = useStyles(stylesheet);
  const isComplete = smsCode.length === codeLength;
  return (
    <AuthScreenContainer onClose={onDismiss} onBack={onBackPress} testID={screenTestID}>
      <Heading title={t('labels.smsTitle')} body={t('labels.smsDescription')}>
        <View style={styles.phone}>
          <Typography.BodyMBold>{maskedPhone}</Typography.BodyMBold>
          <Typography.BodyM>
            <Text style={styles.link}>
              <Link color="primary" onPress={onChangeNumberPress}>
                {t('buttons.changePhone')}
              </Link>
            </Text>
          </Typography.BodyM>
        </View>
      </Heading>
      <View style={styles.code}>
        <SMSCode
          // A new key for each code clears and focuses the input, even after a press on the button below.
          key={smsSendDate}
          cellsCount={codeLength}
          value={smsCode}
          errorMessage={isSmsCodeIncorrect ? smsCodeError || t('errors.wrongCode') : undefined}
          onChangeText={text => dispatch(msgs.changeSmsCode(text))}
          autoFocus={!isE2e}
          prefixTestID={screenTestID}
        />
      </View>
      <View style={styles.buttons}>
        {isComplete && !isSmsCodeIncorrect && !isLoading ? (
          <ButtonDefault
            size="l"
            title={t('buttons.checkAgain')}
            onPress={() => dispatch(msgs.checkSmsCodeAgain())}
            prefixTestID={combineTestID(screenTestID, 'CheckAgain')}
          />
        ) : null}
        <ResendCodeButton
          startTimeInMillis={smsSendDate}
          timeout={resendLimit}
          resendCode={() => dispatch(msgs.resendSmsCode())}
          testID={combineTestID(screenTestID, 'Resend')}
        />
      </View>
    </AuthScreenContainer>
  );
};

export const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  phone: {...components.rowAI, flexWrap: 'wrap', justifyContent: 'center', gap: paddings.x4},
  link: {textDecorationLine: 'underline', textDecorationColor: colors.text.textSecondary},
  code: {alignItems: 'center'},
  buttons: {gap: paddings.x4, marginTop: paddings.x12},
}));
