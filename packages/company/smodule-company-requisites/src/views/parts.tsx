import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Badge, Icon, LineControlButtonIcon, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {buildStringWithDotSeparator, buildUIAddress} from '@lmco/utils-b2b';
import {combineTestID} from '@lmco/utils-views';
import type {PropsWithChildren} from 'react';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {B2BRequisites} from '../server';
import {t} from '../texts';

type WrapperProps = PropsWithChildren<{readonly isError: boolean; readonly testID?: string}>;

/** A card of the checkout. Its title is marked when something in it is wrong. */
export const WidgetWrapper = ({isError, testID, children}: WrapperProps) => {
  const {styles} = useStyles(stylesheet, {isError});
  return (
    <View style={styles.wrapper} testID={testID}>
      <Typography.H4Bold accessibilityRole="header" style={styles.title}>
        {t('widget.title')}
      </Typography.H4Bold>
      {children}
    </View>
  );
};

export const RequisitesSkeleton = ({testID}: {readonly testID?: string}) => (
  <View testID={testID}>
    <Skeleton padding={0}>
      <Rectangle width="100%" height={64} borderRadius={8} />
    </Skeleton>
  </View>
);

type PlugProps = PropsWithChildren<{readonly message: string; readonly testID?: string}>;

/** Shown if there are no requisites. */
export const RequisitesPlug = ({message, testID, children}: PlugProps) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.plug} testID={testID}>
      <Icon name={IconNames.documentsFile24} color={theme.colors.text.textTertiary} />
      <Typography.BodyM style={styles.message}>{message}</Typography.BodyM>
      {children}
    </View>
  );
};

type BadgeProps = {readonly isExistingEdm: boolean; readonly disabled?: boolean; readonly testID?: string};

/** Whether documents are exchanged electronically. */
export const EdmBadge = ({isExistingEdm, disabled = false, testID}: BadgeProps) => {
  const {colors} = useStyles(stylesheet).theme;
  const isAccented = isExistingEdm && !disabled;
  return (
    <Badge
      size="s"
      borderType="square"
      content={t(`selectRequisites.edm.${isExistingEdm ? 'connected' : 'notConnected'}`)}
      backgroundColor={isAccented ? colors.surface.surfaceAccentBlue : colors.surface.surfaceSolidTertiary}
      textColor={isAccented ? colors.text.inverseTextPrimary : colors.text.textPrimary}
      prefixTestID={combineTestID(testID, isExistingEdm ? 'connected' : 'notConnected')}
    />
  );
};

type LineProps = {
  readonly type: 'buyer' | 'consignee';
  readonly address: string;
  readonly isDisabled?: boolean;
  readonly testID?: string;
};

export const RequisitesLine = ({type, address, isDisabled = false, testID}: LineProps) => {
  const {styles} = useStyles(stylesheet, {isDisabled});
  return (
    <View>
      <Typography.BodyS style={styles.quiet}>{t(`selectRequisites.requisite.${type}`)}</Typography.BodyS>
      <Typography.BodyS style={styles.address} testID={testID}>
        {address}
      </Typography.BodyS>
    </View>
  );
};

type DescriptionProps = {readonly requisites: B2BRequisites; readonly isDisabled?: boolean};

/** Shows everything that tells requisites apart, because branches of a company have the same name. */
export const RequisitesDescription = memo(({requisites, isDisabled = false}: DescriptionProps) => {
  const {styles} = useStyles(stylesheet);
  const {name, inn, kpp, address, existingEdm} = requisites;
  const {companyConsigneeName, companyConsigneeAddress} = requisites;
  // Most companies receive goods at their legal address, so the consignee is shown only if it differs.
  const hasOtherConsignee = companyConsigneeName !== name || companyConsigneeAddress !== address;
  const consignee = [companyConsigneeName, buildUIAddress(companyConsigneeAddress)].filter(Boolean);
  return (
    <View style={styles.description}>
      <View style={styles.name}>
        <Typography.BodyMBold style={styles.shrinking}>{name}</Typography.BodyMBold>
        <View>
          <EdmBadge isExistingEdm={existingEdm} disabled={isDisabled} />
        </View>
      </View>
      <Typography.BodyS style={styles.quiet}>
        {buildStringWithDotSeparator(
          {prefix: t('selectRequisites.inn'), str: inn},
          {prefix: t('selectRequisites.kpp'), str: kpp},
        )}
      </Typography.BodyS>
      {address ? (
        <RequisitesLine type="buyer" address={buildUIAddress(address)} isDisabled={isDisabled} />
      ) : null}
      {hasOtherConsignee && consignee.length > 0 ? (
        <RequisitesLine type="consignee" address={consignee.join(', ')} isDisabled={isDisabled} />
      ) : null}
    </View>
  );
});

type SwitchProps = {
  readonly isRequired: boolean;
  readonly isDisableLxFFEnabled: boolean;
  readonly onPress: () => void;
  readonly testID?: string;
};

export const SwitchRequisitesRequired = ({
  isRequired,
  isDisableLxFFEnabled,
  onPress,
  testID,
}: SwitchProps) => {
  const {styles, theme} = useStyles(stylesheet);
  const key = isRequired ? 'required' : 'notRequired';
  const id = combineTestID(testID, key);
  return (
    <View style={styles.switch} testID={id}>
      <LineControlButtonIcon
        size="m"
        componentStyle="banner"
        description={{
          text: t(`switchNeedDocuments.${key}.title`),
          style: 'semibold',
          color: theme.colors.text.textPrimary,
        }}
        actionIcon={IconNames.chevronsChevronDown16}
        actionSize="s"
        actionStyle="primary"
        onPress={onPress}
        prefixTestID={id}
      />
      {isRequired && isDisableLxFFEnabled ? null : (
        <Typography.BodyS style={styles.quiet} testID={combineTestID(id, 'subtitle')}>
          {t(`switchNeedDocuments.${key}.subtitle`)}
        </Typography.BodyS>
      )}
    </View>
  );
};

type VatProps = {readonly sendFullVatAvailableShownAnalytics: () => void; readonly testID?: string};

export const FullVatAvailableText = ({sendFullVatAvailableShownAnalytics, testID}: VatProps) => {
  // biome-ignore lint/correctness/useExhaustiveDependencies: told once each time it shows
  useEffect(sendFullVatAvailableShownAnalytics, []);
  return <Typography.BodyM testID={testID}>{t('widget.nds')}</Typography.BodyM>;
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  wrapper: {
    gap: paddings.x6,
    padding: paddings.x8,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  title: {
    variants: {
      isError: {true: {color: colors.text.textNegative}, false: {color: colors.text.textPrimary}},
    },
  },
  plug: {...components.rowAI, gap: paddings.x6},
  message: {flex: 1, color: colors.text.textSecondary},
  description: {flex: 1, gap: paddings.x2},
  name: {...components.rowAI, gap: paddings.x4},
  shrinking: {flexShrink: 1},
  quiet: {color: colors.text.textTertiary},
  address: {
    variants: {
      isDisabled: {true: {color: colors.text.textSecondary}, false: {color: colors.text.textPrimary}},
    },
  },
  switch: {gap: paddings.x3},
}));
