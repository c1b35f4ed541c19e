import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ZivavoVavFastImage as FImage} from '@lmco/utils-images/views';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {ButtonDefault, type ButtonStyle} from '../buttons/button-default';
import {Icon} from '../icons/icon';
import {type IconName, IconNames} from '../icons/names';
import type {PictureSource} from '../images/picture.types';
import {PressLabel, PressSurface} from '../pressing/press-surface';
import {Typography} from '../text/typography';

/** The card's colour scheme, and whether it is highlighted. */
export type PromoCodeStyle = 'primaryDefault' | 'primaryAccent' | 'secondaryDefault' | 'secondaryAccent';

const buttonStyles: Record<PromoCodeStyle, ButtonStyle> = {
  primaryDefault: 'secondary',
  primaryAccent: 'primary',
  secondaryDefault: 'white',
  secondaryAccent: 'primary',
};

export interface SnippetPromoCodeProps {
  title: string;
  description?: string;
  style: PromoCodeStyle;
  /** A picture, for example a retailer's emblem, replaces the icon. */
  logo: {icon: IconName} | {image: PictureSource};
  /** The button's style depends on the card's by default. */
  action?: {text: string; onPress: () => void; style?: ButtonStyle; isLoading?: boolean | undefined};
  onPress?: () => void;
  /** How long the promo code is valid, as text. */
  endsAt?: {text: string};
  /** The delivery method that the promo code requires. */
  deliveryType?: string;
  hasCheckBadge?: boolean;
  withChevronRightHidden?: boolean;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  testID?: string;
}

/** A card with a promo code, its benefit, and a button to use it. */
export const SnippetPromoCode = memo<SnippetPromoCodeProps>(
  ({
    title,
    description,
    style,
    logo,
    action,
    onPress,
    endsAt,
    deliveryType,
    hasCheckBadge = false,
    withChevronRightHidden = false,
    accessibilityLabel,
    accessibilityHint,
    testID,
  }) => {
    const {styles, theme} = useStyles(stylesheet, {style});
    const {text, surface} = theme.colors;
    return (
      <PressSurface onPress={onPress} testID={testID} style={styles.card}>
        <PressLabel
          onPress={onPress}
          aria-label={accessibilityLabel}
          accessibilityHint={accessibilityHint}
          style={styles.main}
        >
          <View style={'image' in logo ? styles.pictureBox : styles.logo}>
            {'image' in logo ? (
              <FImage source={logo.image} style={styles.picture} />
            ) : (
              <Icon name={logo.icon} color={text.textPrimary} />
            )}
            {hasCheckBadge && (
              <View style={styles.badge}>
                <Icon name={IconNames.notificationCheckRound16} size={16} color={surface.surfaceBadgeGreen} />
              </View>
            )}
          </View>
          <View style={styles.texts}>
            <Typography.BodyMBold numberOfLines={2}>{title}</Typography.BodyMBold>
            {description ? (
              <Typography.BodyS style={styles.description} numberOfLines={2}>
                {description}
              </Typography.BodyS>
            ) : null}
          </View>
          {!withChevronRightHidden && (
            <Icon name={IconNames.chevronsChevronRight16} size={16} color={text.textSecondary} />
          )}
        </PressLabel>
        <View style={styles.bottom}>
          <View style={styles.terms}>
            {endsAt?.text ? <Typography.BodyXs numberOfLines={1}>{endsAt.text}</Typography.BodyXs> : null}
            {deliveryType ? (
              <Typography.BodyXs style={styles.description} numberOfLines={2}>
                {deliveryType}
              </Typography.BodyXs>
            ) : null}
          </View>
          {action && (
            <ButtonDefault
              size="s"
              buttonStyle={action.style ?? buttonStyles[style]}
              title={action.text}
              isLoading={action.isLoading ?? false}
              onPress={action.onPress}
              prefixTestID={combineTestID(testID, 'Action')}
            />
          )}
        </View>
      </PressSurface>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, banner, text}}) => ({
  card: {
    // The same height as the skeleton, so that the list doesn't jump when the promo codes have loaded.
    minHeight: 143,
    padding: paddings.x6,
    gap: paddings.x6,
    borderRadius: roundings.x8,
    variants: {
      style: {
        primaryDefault: {backgroundColor: surface.surfacePrimary},
        primaryAccent: {backgroundColor: banner.bannersDefaultBannerGreen},
        secondaryDefault: {backgroundColor: surface.surfaceSolidSecondary},
        secondaryAccent: {backgroundColor: banner.bannersDefaultBannerGreen},
      },
    },
  },
  main: {...components.row, gap: paddings.x6, flexGrow: 1},
  logo: {
    ...components.aic,
    justifyContent: 'center',
    width: 40,
    height: 40,
    borderRadius: roundings.x6,
    variants: {
      style: {
        primaryDefault: {backgroundColor: surface.surfaceSolidSecondary},
        primaryAccent: {backgroundColor: surface.surfacePrimary},
        secondaryDefault: {backgroundColor: surface.surfacePrimary},
        secondaryAccent: {backgroundColor: surface.surfacePrimary},
      },
    },
  },
  // No higher than the picture, because the badge is positioned at its corner.
  pictureBox: {alignSelf: 'flex-start'},
  picture: {width: 56, height: 56, borderRadius: roundings.x8},
  badge: {
    position: 'absolute',
    right: -paddings.x2,
    bottom: -paddings.x2,
    borderRadius: roundings.Rounded,
    backgroundColor: surface.surfacePrimary,
  },
  texts: {flex: 1, gap: paddings.x1},
  description: {color: text.textSecondary},
  bottom: {...components.rowAISB, gap: paddings.x4},
  terms: {flex: 1},
}));
