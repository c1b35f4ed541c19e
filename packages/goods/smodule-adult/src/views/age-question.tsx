import {createStyleSheet, EIllustrations, makeCloseButtonHeader, useStyles} from '@lmco/dsgn-sstm';
import {BBText, ModalCardContent, ModalContainer, Typography} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {useMemo} from 'react';
import {View} from 'react-native';
import {EAgeConfirmationModalType} from '../check';
import type {RestrictionItem} from '../restrictions';
import {t} from '../texts';

const DESCRIPTIONS = {
  [EAgeConfirmationModalType.Show]: 'modal.description.show',
  [EAgeConfirmationModalType.ShowStores]: 'modal.description.showStores',
  [EAgeConfirmationModalType.Cart]: 'modal.description.cart',
  [EAgeConfirmationModalType.Add]: 'modal.description.cart',
  [EAgeConfirmationModalType.SharedCart]: 'modal.description.sharedCart',
  [EAgeConfirmationModalType.Like]: 'modal.description.like',
  [EAgeConfirmationModalType.Checkout]: 'modal.description.checkout',
  [EAgeConfirmationModalType.RepeatOrder]: 'modal.description.repeatOrder',
  [EAgeConfirmationModalType.Order]: 'modal.description.order',
} as const;

type Props = {
  readonly isConfirmationInProgress: boolean;
  readonly type: EAgeConfirmationModalType;
  readonly restrictedItem: RestrictionItem | undefined;
  readonly onConfirmed: () => void;
  readonly onCanceled: () => void;
  readonly onOpenReservePolicy: () => void;
};

/** If it isn't known what the customer was doing, the store's own text explains the question. */
const getDescription = (type: EAgeConfirmationModalType, item: RestrictionItem | undefined): string =>
  type === EAgeConfirmationModalType.Default
    ? item?.description || t('modal.description.show')
    : t(DESCRIPTIONS[type]);

/**
 * The store stays visible behind the dialog, which explains the question. Everything except "Да" declines.
 */
export const AgeQuestion = ({
  isConfirmationInProgress,
  type,
  restrictedItem,
  onConfirmed,
  onCanceled,
  onOpenReservePolicy,
}: Props) => {
  const {styles} = useStyles(stylesheet);
  const codes = useMemo(
    () => ({
      link: ({children}: PropsWithChildren) => (
        <Typography.BodyXs style={styles.link} accessibilityRole="link" onPress={onOpenReservePolicy}>
          {children}
        </Typography.BodyXs>
      ),
    }),
    [styles, onOpenReservePolicy],
  );
  return (
    <ModalContainer
      isRoundedTopAndroid
      onOverlayPress={onCanceled}
      modalHeader={makeCloseButtonHeader(onCanceled)}
      prefixTestID="AdultModal"
    >
      <ModalCardContent
        imageSource={EIllustrations.IllustrationMAge18}
        title={t('modal.title')}
        description={getDescription(type, restrictedItem)}
        isNarrow
        buttons={[
          {
            key: 'confirm',
            type: 'default',
            size: 'xl',
            title: {text: t('modal.buttonText.confirm'), style: 'semibold'},
            isLoading: isConfirmationInProgress,
            onPress: onConfirmed,
            prefixTestID: 'AdultModal-Confirm',
          },
        ]}
      />
      <View style={styles.policy}>
        <BBText text={t('modal.policyText')} codes={codes} as={Typography.BodyXs} style={styles.policyText} />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  // The buttons already have a padding at the bottom.
  policy: {marginTop: -paddings.x2, paddingHorizontal: paddings.x8, paddingBottom: paddings.x8},
  policyText: {textAlign: 'center', color: colors.text.textTertiary},
  link: {textDecorationLine: 'underline'},
}));
