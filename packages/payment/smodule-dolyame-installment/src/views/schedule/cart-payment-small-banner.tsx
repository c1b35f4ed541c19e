import {IconNames} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import type {InfoParams} from '../../ids';
import {t} from '../../texts';
import {InstallmentHeader} from './installment-header';

const CHEVRON = 16;
/** The height of one line. */
const HEIGHT = 24;

type SmallBannerProps = {readonly title: string; readonly onBannerPress: () => void};

export const InstallmentSmallBanner = memo(({title, onBannerPress}: SmallBannerProps) => (
  <PressArea
    aria-label={`${title}. ${t('accessibility.moreDetails')}`}
    drawnHeight={HEIGHT}
    onPress={onBannerPress}
  >
    <InstallmentHeader title={title}>
      <Icon name={IconNames.chevronsChevronRight16} size={CHEVRON} />
    </InstallmentHeader>
  </PressArea>
));

export type CartPaymentSmallBannerProps = {
  readonly title: string;
  readonly onBannerPress: (params: InfoParams) => void;
};

/** Says from which price an order can be paid in instalments. */
export const CartPaymentSmallBanner = ({title, onBannerPress}: CartPaymentSmallBannerProps) => (
  <InstallmentSmallBanner
    title={title}
    onBannerPress={() => onBannerPress({isOrdering: false, fromButton: 'banner'})}
  />
);
