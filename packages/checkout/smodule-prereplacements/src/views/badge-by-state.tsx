import {IS_IOS} from '@lmco/core-device';
import {useStyles} from '@lmco/dsgn-sstm';
import {Badge} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {t} from '../texts';

type Props = {
  /** What happened to the product in the store. */
  readonly state: string;
};

export const BadgeByState = memo(({state}: Props) => {
  const {colors} = useStyles().theme;
  const {text, textColor, backgroundColor} =
    state === 'replaced'
      ? {
          text: t('badgeState.replacement'),
          textColor: colors.text.textAccentBadge,
          backgroundColor: colors.banner.bannersDefaultBannerBlue,
        }
      : state === 'canceled'
        ? {
            text: t('badgeState.canceled'),
            textColor: colors.text.textNegative,
            backgroundColor: colors.banner.bannersDefaultBannerRed,
          }
        : {
            text: t('badgeState.assembled'),
            textColor: colors.text.textPrimary,
            backgroundColor: colors.surface.surfaceSolidSecondary,
          };
  return (
    <Badge
      content={text}
      textColor={textColor}
      backgroundColor={backgroundColor}
      accessible={false}
      isTextAccessible
      textAccessibilityLabel={t('accessibility.badge', {action: IS_IOS ? text : ''})}
      prefixTestID="PrereplacementState"
    />
  );
});
