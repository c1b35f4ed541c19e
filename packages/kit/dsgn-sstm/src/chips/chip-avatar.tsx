import {createStyleSheet, EPaddings, useStyles} from '@lmco/core-theme';
import {combineTestID} from '@lmco/utils-views';
import {memo} from 'react';
import {Image} from '../images/image';
import type {ImageWithFallbackProps} from '../images/image-with-fallback';
import {getReaderProps, type ReaderProps} from '../pressing/reader-props';
import {LabelTypoMapper} from '../text/lookups';
import {PlainText} from '../text/text-by-style';
import {Capsule, type ChipType, TextWrapper} from './capsule';
import {
  CHIP_AVATAR_HEIGHT,
  CHIP_AVATAR_IMAGE_SIZE,
  CHIP_AVATAR_MAX_WIDTH,
  CHIP_PADDING_HORIZONTAL,
  type ChipAvatarSize,
  type ChipSize,
} from './sizes';

/** The chip size that has the same height. */
const chipSizes = {s: 'm', m: 'l'} as const satisfies Record<ChipAvatarSize, ChipSize>;

export interface ChipAvatarProps extends ReaderProps {
  label: string;
  /** A photo or an icon. */
  image: ImageWithFallbackProps['source'];
  size?: ChipAvatarSize;
  type?: ChipType;
  isActive?: boolean;
  isDisabled?: boolean;
  onPress?: () => void;
  prefixTestID?: string;
}

/** A chip for a person, with a round picture at the start and a name that is truncated if it is long. */
export const ChipAvatar = memo<ChipAvatarProps>(
  ({
    label,
    image,
    size = 's',
    type = 'secondaryFill',
    isActive = false,
    isDisabled = false,
    onPress,
    prefixTestID,
    ...readerProps
  }) => {
    const {styles, theme} = useStyles(stylesheet, {size});
    const {onDarkTextPrimary, textPrimary} = theme.colors.text;
    const color = isActive && type === 'secondaryFill' ? onDarkTextPrimary : textPrimary;
    return (
      <Capsule
        {...getReaderProps(readerProps)}
        size={chipSizes[size]}
        type={type}
        isActive={isActive}
        isDisabled={isDisabled}
        hasAddition
        maxWidth={CHIP_AVATAR_MAX_WIDTH}
        onPress={() => onPress?.()}
        testID={combineTestID(prefixTestID, 'ChipAvatar')}
      >
        <Image source={image} style={styles.image} />
        <TextWrapper>
          <PlainText style={[LabelTypoMapper.m.semibold, {color}]} numberOfLines={1}>
            {label}
          </PlainText>
        </TextWrapper>
      </Capsule>
    );
  },
);

/** Puts the picture at the same distance from the chip's end as from its top and bottom. */
const place = (size: ChipAvatarSize) => {
  const side = CHIP_AVATAR_IMAGE_SIZE[size];
  const gap = (CHIP_AVATAR_HEIGHT[size] - side) / 2;
  return {
    width: side,
    height: side,
    marginVertical: gap - EPaddings.x4,
    marginLeft: gap - CHIP_PADDING_HORIZONTAL[chipSizes[size]].true,
  };
};

const stylesheet = createStyleSheet(({paddings, roundings}) => ({
  image: {
    marginRight: paddings.x3,
    borderRadius: roundings.Rounded,
    variants: {size: {s: place('s'), m: place('m')}},
  },
}));
