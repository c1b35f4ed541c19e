import {DiscountFatBadge, PhotoPill} from '@lmco/smodule-badges/views';
import {t} from '../texts';

export type PhotoBadgesProps = {
  /** In whole percent. 0 shows no badge. */
  readonly discountPercent: number;
  /** Whether the photo is blurred, because the age isn't confirmed yet. */
  readonly isForAdults?: boolean;
  readonly isPrescriptionDrug?: boolean;
};

/** The badges on a product's photo: the discount on a dark pill, and other notes on a white one. */
export const PhotoBadges = (props: PhotoBadgesProps) => {
  const {discountPercent, isForAdults = false, isPrescriptionDrug = false} = props;
  return (
    <>
      {discountPercent > 0 ? <DiscountFatBadge discount={discountPercent} /> : null}
      {isForAdults || isPrescriptionDrug ? (
        <PhotoPill tone="white">{t(isForAdults ? 'forAdults' : 'byPrescription')}</PhotoPill>
      ) : null}
    </>
  );
};
