import {DiscountFatBadge, PhotoPill} from '@lmco/smodule-badges/views';
import {t} from '../texts';

export type PhotoBadgesProps = {
  /** In whole percent; 0 has no badge. */
  readonly discountPercent: number;
  /** The photo is blurred until the age is confirmed. */
  readonly isForAdults?: boolean;
  readonly isPrescriptionDrug?: boolean;
};

/** What a photo says of its product: an ink pill and a white one. */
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
