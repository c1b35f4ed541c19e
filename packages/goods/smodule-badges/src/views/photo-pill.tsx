import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {ReactNode} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  /** `ink` is for discounts. */
  readonly tone: 'ink' | 'white';
  readonly backgroundColor?: string | undefined;
  readonly color?: string | undefined;
  /** Whether the text is cut off if other pills leave too little room. */
  readonly canShrink?: boolean;
  readonly background?: ReactNode;
  readonly children: string;
};

/** A short text on the photo of a product. */
export const PhotoPill = ({tone, backgroundColor, color, canShrink = false, background, children}: Props) => {
  const {styles} = useStyles(stylesheet, {tone, canShrink});
  const Text = tone === 'ink' ? Typography.BodySBold : Typography.BodyXsBold;
  return (
    <View style={backgroundColor ? [styles.pill, {backgroundColor}] : styles.pill}>
      {background}
      <Text numberOfLines={1} style={color ? [styles.text, {color}] : styles.text}>
        {children}
      </Text>
    </View>
  );
};

/** "−24%" */
export const DiscountFatBadge = ({discount}: {readonly discount: number}) => (
  <PhotoPill tone="ink">{t('discount', {discount})}</PhotoPill>
);

const stylesheet = createStyleSheet(({components, paddings, roundings, colors: {surface, text}}) => ({
  pill: {
    ...components.hidden,
    // A press goes through to the view below.
    pointerEvents: 'none',
    paddingVertical: 1,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.Rounded,
    variants: {
      canShrink: {true: {flexShrink: 1}},
      tone: {ink: {backgroundColor: text.textPrimary}, white: {backgroundColor: surface.surfacePrimary}},
    },
  },
  text: {variants: {tone: {ink: {color: text.inverseTextPrimary}, white: {color: text.textPrimary}}}},
}));
