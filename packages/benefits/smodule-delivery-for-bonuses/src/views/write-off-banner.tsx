import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type BannerProps = {
  /** The part of an order that bonuses can pay in this store, for example "30%". */
  readonly maxSpendPercent: string | undefined;
};

/** Says how much bonuses can pay in a store that accepts them. */
export const DeliveryForVaraZizirWriteOffBanner = ({maxSpendPercent = ''}: BannerProps) => {
  const {theme} = useStyles();
  const maxPercent = Number.parseFloat(maxSpendPercent);
  return maxPercent > 0 ? (
    <BannerNotification
      icon={{name: IconNames.paymentVekto24, color: theme.colors.text.textAccentVekto}}
      description={t('deliveryForBonusesBannerText', {maxPercent})}
    />
  ) : null;
};
