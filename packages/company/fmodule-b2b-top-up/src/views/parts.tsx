import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Illustration, Input, PressArea, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {formatBalance} from '@lmco/smodule-b2b-company-balance';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

export const CurrentBalance = ({amount}: {readonly amount: number}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.balance} accessible>
      <Icon name={IconNames.paymentWallet24} color={theme.colors.text.textPrimary} />
      <View>
        <Typography.H5Bold testID="CurrentBalance">{formatBalance(amount)}</Typography.H5Bold>
        <Typography.BodyM style={styles.quiet}>{t('balanceTopUp.balance.hint')}</Typography.BodyM>
      </View>
    </View>
  );
};

type InputProps = {
  readonly value: string;
  readonly helper?: string | undefined;
  readonly isWrong: boolean;
  readonly onChange: (text: string) => void;
  readonly onSubmit: () => void;
};

export const AmountInput = ({value, helper, isWrong, onChange, onSubmit}: InputProps) => (
  <Input
    size="l"
    label={t('balanceTopUp.amount.label')}
    value={value}
    helper={helper}
    error={isWrong}
    keyboardType="decimal-pad"
    autoComplete="off"
    autoFocus
    onChangeText={onChange}
    onSubmitEditing={onSubmit}
    prefixTestID="B2BTopUpAmount"
  />
);

export const EmailInput = ({value, helper, isWrong, onChange, onSubmit}: InputProps) => (
  <Input
    size="l"
    label={t('invoice.email')}
    value={value}
    helper={helper}
    error={isWrong}
    keyboardType="email-address"
    autoComplete="email"
    autoCapitalize="none"
    autoCorrect={false}
    onChangeText={onChange}
    onSubmitEditing={onSubmit}
    prefixTestID="B2BTopUpEmail"
  />
);

type BannerProps = PropsWithChildren<{readonly title: string; readonly description?: string}>;

export const InvoiceBanner = ({title, description, children}: BannerProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.banner}>
      <Illustration
        source={EIllustrations.IllustrationZeroScreenCompany}
        width={240}
        height={240}
        preserveAspectRatio
      />
      <Typography.H3Bold style={styles.centred} accessibilityRole="header">
        {title}
      </Typography.H3Bold>
      {description ? <Typography.BodyM style={styles.centred}>{description}</Typography.BodyM> : null}
      {children}
    </View>
  );
};

type FieldProps = {
  readonly title: string;
  readonly value: string;
  readonly onLongPress?: (value: string) => void;
};

/** A press copies the value, so that the customer doesn't have to type it. */
export const RequisitesField = ({title, value, onLongPress}: FieldProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <PressArea
      role="button"
      aria-label={`${title}: ${value}. ${t('accessibility.copy')}`}
      onPress={() => onLongPress?.(value)}
      style={({pressed}) => [styles.field, pressed && styles.pressed]}
      testID="RequisitesField"
    >
      <Typography.BodyS style={styles.quiet} testID="RequisitesField_Title">
        {title}
      </Typography.BodyS>
      <View style={styles.value}>
        <Typography.BodyL style={styles.text} testID="RequisitesField_Value">
          {value}
        </Typography.BodyL>
        <Icon name={IconNames.generalCopy16} size={16} color={theme.colors.text.textTertiary} />
      </View>
    </PressArea>
  );
};

const SKELETON_WIDTHS = [50, 90, 40, 40, 75, 40, 60];

export const RequisitesListSkeleton = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <Skeleton padding={0}>
      <View style={styles.rows}>
        {SKELETON_WIDTHS.map((width, index) => (
          <Rectangle key={index} width={`${width}%`} height={44} borderRadius={8} />
        ))}
      </View>
    </Skeleton>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  balance: {...components.rowAI, gap: paddings.x6, paddingBottom: paddings.x6},
  quiet: {color: colors.text.textSecondary},
  banner: {...components.aic, gap: paddings.x4},
  centred: {textAlign: 'center'},
  field: {gap: paddings.x1, paddingVertical: paddings.x4},
  pressed: {opacity: 0.6},
  value: {...components.rowAI, gap: paddings.x6},
  text: {flex: 1},
  rows: {gap: paddings.x8},
}));
