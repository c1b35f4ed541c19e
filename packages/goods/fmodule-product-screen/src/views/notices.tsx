import {IconNames, IllustrationsNames} from '@lmco/dsgn-sstm';
import {BannerNotification} from '@lmco/dsgn-sstm/views';
import type {Product} from '@lmco/smodule-products';
import {t} from '../texts';

const bannerNotificationImageSize = 36;

const ageLimitImage = {
  source: IllustrationsNames.IllustrationMAge18,
  width: bannerNotificationImageSize,
  height: bannerNotificationImageSize,
};
const recipe = {name: IconNames.notificationInfo24};

type Props = {
  readonly product: Pick<Product, 'isAdult' | 'isPrescriptionDrug'>;
  readonly isAgeConfirmed: boolean;
};

/**
 * Says that the product has an age limit or needs a prescription, before the customer adds it to the cart.
 */
export const Notices = ({product: {isAdult, isPrescriptionDrug}, isAgeConfirmed}: Props) => (
  <>
    {isAdult && !isAgeConfirmed ? (
      <BannerNotification
        illustration={ageLimitImage}
        title={t('labels.adultNotification')}
        description={{text: t('labels.adultNotificationNew'), size: 's'}}
        verticalAlign="center"
      />
    ) : null}
    {isPrescriptionDrug ? (
      <BannerNotification
        icon={recipe}
        title={t('badges.pharm')}
        description={{text: t('labels.takeRecipe'), size: 's'}}
      />
    ) : null}
  </>
);
