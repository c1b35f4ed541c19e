import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import type {ChipProps} from '@lmco/dsgn-sstm/views';
import {Chip, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {Pressable, View} from 'react-native';

export const CHIP_WIDTH = 72;
export const CHIP_HEIGHT = 40;

type ButtonProps = {
  readonly text?: string | undefined;
  readonly isActive?: boolean;
  readonly leftIcon?: ChipProps['leftIcon'];
  /** A word at the corner. */
  readonly badge?:
    | {readonly text: string; readonly backgroundColor?: string; readonly textColor?: string}
    | undefined;
  readonly accessibilityText?: string | undefined;
  readonly isLegacyColors?: boolean;
  readonly isLast?: boolean;
  readonly onPress?: () => void;
};

/** A category of a row of chips. */
export const CarouselButton = memo((props: ButtonProps) => {
  const {text = '', isActive = false, leftIcon, badge, isLegacyColors = false, isLast = false} = props;
  const {styles} = useStyles(stylesheet, {isLast});
  const {backgroundColor, textColor} = badge ?? {};
  return (
    <View style={styles.item}>
      <Chip
        size="l"
        label={{text, style: 'semibold'}}
        isActive={isActive}
        leftIcon={leftIcon}
        type={isLegacyColors ? 'primary' : 'secondaryFill'}
        accessibilityLabel={props.accessibilityText ?? text}
        onPress={props.onPress}
      />
      {badge ? (
        <View pointerEvents="none" style={[styles.badge, backgroundColor ? {backgroundColor} : undefined]}>
          <Typography.BodyXsBold style={textColor ? {color: textColor} : undefined}>
            {badge.text}
          </Typography.BodyXsBold>
        </View>
      ) : null}
    </View>
  );
});

export const CarouselSkeleton = memo(({onPress}: {readonly onPress?: () => void}) => (
  <Pressable onPress={onPress} style={{width: CHIP_WIDTH}}>
    <Skeleton padding={0} borderRadius={32}>
      <Rectangle width="100%" height={CHIP_HEIGHT} borderRadius={32} />
    </Skeleton>
  </Pressable>
));

const stylesheet = createStyleSheet(({paddings, roundings, colors}) => ({
  item: {variants: {isLast: {true: {marginRight: paddings.x2}}}},
  badge: {
    position: 'absolute',
    top: -8,
    right: -4,
    paddingHorizontal: paddings.x2,
    borderRadius: roundings.x4,
    backgroundColor: colors.surface.surfaceAccent,
  },
}));
