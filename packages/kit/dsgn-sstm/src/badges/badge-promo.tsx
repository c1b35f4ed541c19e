import {createStyleSheet, faces, setTransparency, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {tBadgePromo} from '../late-texts';
import {PressArea} from '../pressing/press-area';
import {PlainText} from '../text/text-by-style';

export interface BadgePromoProps {
  /** A sensitive advertisement gets an icon instead of a word. */
  variant?: 'normal' | 'social' | 'sensitive';
  /** "18+" */
  ageRestriction?: string;
  onPress?: () => void;
  style?: StyleProp<ViewStyle>;
  prefixTestID?: string;
}

/** Labels an advertisement. It lies over the advertisement's picture. */
export const BadgePromo = memo<BadgePromoProps>(
  ({variant = 'normal', ageRestriction, onPress, style, prefixTestID}) => {
    const {styles, theme} = useStyles(stylesheet, {variant});
    const content = (
      <>
        <View style={styles.wrapper}>
          {variant === 'sensitive' ? (
            <Icon name={IconNames.notificationInfo16} size={12} color={theme.colors.text.textPrimary} />
          ) : (
            <PlainText style={styles.label}>{tBadgePromo(variant)}</PlainText>
          )}
        </View>
        {ageRestriction ? (
          <View style={[styles.wrapper, styles.badgeTextWrapper]}>
            <PlainText style={styles.label}>{ageRestriction}</PlainText>
          </View>
        ) : null}
      </>
    );
    return onPress ? (
      <PressArea
        {...testProps(prefixTestID, 'BadgePromo')}
        aria-label={variant === 'sensitive' ? tBadgePromo('normal') : undefined}
        onPress={onPress}
        drawnHeight={14}
        style={[styles.container, style]}
      >
        {content}
      </PressArea>
    ) : (
      <View {...testProps(prefixTestID, 'BadgePromo')} style={[styles.container, style]}>
        {content}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors}) => ({
  container: {...components.row, position: 'absolute'},
  wrapper: {
    ...components.rowAI,
    gap: paddings.x1,
    paddingVertical: paddings.x1,
    borderRadius: roundings.Rounded,
    // Keeps the text readable on dark pictures too.
    backgroundColor: setTransparency(colors.surface.surfacePrimary, 0.64),
    variants: {
      variant: {
        normal: {paddingHorizontal: paddings.x2},
        social: {paddingHorizontal: paddings.x2},
        sensitive: {paddingHorizontal: paddings.x1},
      },
    },
  },
  badgeTextWrapper: {marginLeft: paddings.x4, paddingHorizontal: paddings.x2},
  label: {
    ...faces.regular,
    fontSize: 9,
    lineHeight: 10,
    color: setTransparency(colors.text.textPrimary, 0.72),
  },
}));
