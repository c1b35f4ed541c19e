import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import type {ButtonDefaultProps} from '@lmco/dsgn-sstm/views';
import {ButtonDefault, Icon, Typography} from '@lmco/dsgn-sstm/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import type {StyleProp, ViewStyle} from 'react-native';
import {View} from 'react-native';
import {t} from '../texts';

type LoginWithButtonProps = {
  readonly icon?: ButtonDefaultProps['icon'];
  readonly buttonText: string;
  readonly onPress: () => void;
  readonly buttonStyle?: ButtonDefaultProps['buttonStyle'];
  readonly testID?: string;
  /** For a button without text. */
  readonly accessibilityLabel?: string;
};

/** A button for one way to sign in. */
export const LoginWithButton = memo<LoginWithButtonProps>(
  ({icon, buttonText, onPress, buttonStyle = 'primary', testID, accessibilityLabel}) => (
    <ButtonDefault
      size="l"
      icon={icon}
      title={buttonText}
      buttonStyle={buttonStyle}
      onPress={onPress}
      prefixTestID={testID}
      accessibilityLabel={accessibilityLabel}
    />
  ),
);

export const DividerComponent = ({style}: {readonly style?: StyleProp<ViewStyle>}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={[styles.divider, style]}>
      <View style={styles.line} />
      <Typography.TextM style={styles.or}>{t('labels.or')}</Typography.TextM>
      <View style={styles.line} />
    </View>
  );
};

/** The logo of the bonus programme. */
export const VektoIcon = () => {
  const {theme} = useStyles();
  return <Icon name={IconNames.paymentVekto24} color={theme.colors.text.textAccentVekto} />;
};

const bankIcon = {name: IconNames.paymentVekto24};

type OlvaProps = {
  readonly olvabankText: string;
  readonly onOlvabankPress: () => void;
  readonly testID?: string;
};

/** Shown if the bank's id is the only way to sign in. */
export const OlvaOnlyProvidersBlock = ({olvabankText, onOlvabankPress, testID}: OlvaProps) => (
  <LoginWithButton
    icon={bankIcon}
    buttonText={olvabankText}
    onPress={onOlvabankPress}
    testID={combineTestID(testID, 'Olvabank')}
  />
);

/** The bank's button below the phone form. */
export const SavingAuthProvidersBlock = ({
  olvabankText,
  isOlvabankWithText,
  olvaIdMessage,
  onOlvabankPress,
  testID,
}: OlvaProps & {readonly isOlvabankWithText: boolean; readonly olvaIdMessage: string}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.block}>
      <DividerComponent />
      <LoginWithButton
        icon={bankIcon}
        buttonText={isOlvabankWithText ? olvabankText : ''}
        accessibilityLabel={olvabankText}
        buttonStyle="secondary"
        onPress={onOlvabankPress}
        testID={combineTestID(testID, 'Olvabank')}
      />
      <Typography.BodyS style={styles.message}>{olvaIdMessage}</Typography.BodyS>
    </View>
  );
};

type ProvidersProps = OlvaProps & {
  readonly isOlvabankAuthEnabled: boolean;
  readonly appleText: string;
  /** Missing if Apple's sign-in isn't available. */
  readonly onApplePress?: () => void;
  readonly authByPhoneText: string;
  readonly onPhonePress: () => void;
  readonly authForB2BText: string;
  readonly onB2BPress?: () => void;
};

/** All ways to sign in, with the most reliable first. */
export const AuthProvidersBlock = (props: ProvidersProps) => {
  const {styles} = useStyles(stylesheet);
  const {testID, isOlvabankAuthEnabled, onApplePress, onPhonePress, onB2BPress} = props;
  return (
    <View style={styles.block}>
      {isOlvabankAuthEnabled ? <OlvaOnlyProvidersBlock {...props} /> : null}
      {onApplePress ? (
        <LoginWithButton
          buttonText={props.appleText}
          buttonStyle="black"
          onPress={onApplePress}
          testID={combineTestID(testID, 'Apple')}
        />
      ) : null}
      <LoginWithButton
        buttonText={props.authByPhoneText}
        buttonStyle={isOlvabankAuthEnabled ? 'secondary' : 'primary'}
        onPress={onPhonePress}
        testID={combineTestID(testID, 'Phone')}
      />
      {onB2BPress ? (
        <LoginWithButton
          buttonText={props.authForB2BText}
          buttonStyle="secondary"
          onPress={onB2BPress}
          testID={combineTestID(testID, 'B2B')}
        />
      ) : null}
    </View>
  );
};

export const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  divider: {...components.rowAI},
  line: {flex: 1, height: 1, backgroundColor: colors.surface.surfaceSolidTertiary},
  or: {color: colors.text.textSecondary, marginHorizontal: paddings.x8},
  block: {gap: paddings.x6},
  message: {color: colors.text.textSecondary, textAlign: 'center'},
}));
