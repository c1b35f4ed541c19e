import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import type {InfoParams} from '../../ids';
import {t} from '../../texts';
import {InstallmentHeader} from './installment-header';

type InstallmentSmallBannerProps = {
  readonly title: string;
  readonly subtitle: string;
  readonly onBannerPress: () => void;
};

export const InstallmentSmallBanner = memo(
  ({title, subtitle, onBannerPress}: InstallmentSmallBannerProps) => {
    const {styles} = useStyles(stylesheet);
    return (
      <PressArea
        style={({pressed}) => [styles.panel, pressed && styles.pressed]}
        aria-label={`${title} ${subtitle} ${t('accessibility.moreDetails')}`}
        onPress={onBannerPress}
      >
        <InstallmentHeader title={title} subtitle={subtitle} hasBigInstallmentIcon>
          <View style={styles.arrow}>
            <Icon name={IconNames.chevronsChevronRight16} size={16} />
          </View>
        </InstallmentHeader>
      </PressArea>
    );
  },
);

export type BannerPress = Pick<InfoParams, 'isOrdering' | 'fromButton'>;

type CartPaymentSmallBannerProps = {
  readonly minPrice: number;
  readonly maxPrice: number;
  readonly onBannerPress: (params: BannerPress) => void;
};

/** Says which orders can be paid in parts. */
export const CartPaymentSmallBanner = ({minPrice, maxPrice, onBannerPress}: CartPaymentSmallBannerProps) => (
  <InstallmentSmallBanner
    title={t('paymentInInstallments')}
    subtitle={t('orderLimit', {min: minPrice, max: maxPrice})}
    onBannerPress={() => onBannerPress({isOrdering: false, fromButton: 'banner'})}
  />
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  panel: {
    gap: paddings.x6,
    paddingHorizontal: paddings.x8,
    paddingVertical: paddings.x6,
    borderRadius: roundings.x10,
    backgroundColor: colors.background.backgroundPrimary,
  },
  pressed: {opacity: 0.6},
  arrow: {...components.rowAI, justifyContent: 'center', width: 32, height: 32},
}));
