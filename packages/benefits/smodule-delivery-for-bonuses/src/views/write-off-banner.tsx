import {IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import {t} from '../texts';

type BannerProps = {
  /** Of an order, as the store's record says it: "30%". */
  readonly maxSpendPercent: string | undefined;
};

/** What bonuses can pay in a store that takes them. */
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
