import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, Typography} from '@lmco/dsgn-sstm/views';
import {
  PharmBadge as PharmacyBadge,
  type PharmBadgeProps as PharmacyBadgeProps,
} from '@lmco/smodule-badges/views';
import {memo, type PropsWithChildren} from 'react';
import {View} from 'react-native';
import {t} from '../texts';
import {PhotoBadges} from '../views/photo-badges';

/** "−24%"; nothing without a discount. */
export const DiscountBadge = memo(({discount}: {readonly discount?: number | null | undefined}) => {
  const {styles} = useStyles(stylesheet);
  return discount ? (
    <View style={styles.start}>
      <PhotoBadges discountPercent={discount} />
    </View>
  ) : null;
});

export type PharmBadgeProps = PharmacyBadgeProps & {readonly isShow: boolean};

/** Marks what a pharmacy sells in the brand's colours. */
export const PharmBadge = ({isShow, ...badge}: PharmBadgeProps) =>
  isShow ? <PharmacyBadge {...badge} /> : null;

export type PrescriptionBadgeProps = {readonly isShow: boolean; readonly marginLeft?: number};

/** "По рецепту": the pharmacy asks for it when the order is handed over. */
export const PrescriptionBadge = ({isShow, marginLeft = 0}: PrescriptionBadgeProps) => {
  const {styles} = useStyles(stylesheet);
  return isShow ? (
    <View style={[styles.prescription, {marginLeft}]}>
      <Icon name={IconNames.deliveryPrescription12} size={12} />
      <Typography.BodyXsBold style={styles.prescriptionText}>{t('byPrescription')}</Typography.BodyXsBold>
    </View>
  ) : null;
};

export type BottomBadgePartProps = PropsWithChildren<{
  /** Hears how wide the badges are, after every layout. */
  readonly sizeCallback?: ((width: number) => void) | undefined;
}>;

export const BottomBadgePart = ({sizeCallback, children}: BottomBadgePartProps) => (
  <View
    style={useStyles(stylesheet).styles.bottom}
    onLayout={sizeCallback && (({nativeEvent: {layout}}) => sizeCallback(layout.width))}
  >
    {children}
  </View>
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  start: {alignSelf: 'flex-start'},
  prescription: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    height: 16,
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.x10,
    backgroundColor: colors.surface.surfacePrimary,
  },
  prescriptionText: {marginLeft: paddings.x2},
  bottom: {flexDirection: 'row', marginTop: paddings.x1},
}));
