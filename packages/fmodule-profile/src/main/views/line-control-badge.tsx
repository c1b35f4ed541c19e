/*
 * Picks the badge for a profile row: a fixed label for new entries or a live count of promo codes.
 */
import {useStyles} from '@lmco/dsgn-sstm';
import {Badge} from '@lmco/dsgn-sstm/views';
import {PromoCodesCountBadge} from '@lmco/fmodule-promocodes/views';
import {t} from '../texts';

type Props = {
  readonly type?: 'new' | 'promoCodesCount';
  readonly promoCodesBadgeInstanceId?: string;
};

export const LineControlBadge = ({type, promoCodesBadgeInstanceId}: Props) => {
  const {colors} = useStyles().theme;
  if (type === 'new') {
    return (
      <Badge
        content={t('newBadge')}
        borderType="square"
        size="s"
        backgroundColor={colors.surface.surfaceAccentBlue}
        textColor={colors.text.onDarkTextPrimary}
      />
    );
  }
  // The count needs the id of a badge instance; without one, or without a type, nothing is drawn.
  return type === 'promoCodesCount' && promoCodesBadgeInstanceId !== undefined ? (
    <PromoCodesCountBadge instanceID={promoCodesBadgeInstanceId} />
  ) : null;
};
