import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography, usePicture} from '@lmco/dsgn-sstm/views';
import type {ProductBadge} from '@lmco/smodule-products';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {useCalculateLogoWidth} from '@lmco/utils-views/views';
import {memo} from 'react';
import {MIN_GRADIENT_COLORS, SMALL_BADGE_HEIGHT} from '../kinds';
import {BadgeBackground} from './ground';

type ImageProps = {readonly source: string; readonly height?: number};

/** The width follows from the proportions of the picture. */
export const ImageBadge = memo(({source: uri, height = SMALL_BADGE_HEIGHT}: ImageProps) => {
  const {styles} = useStyles(stylesheet);
  const source = usePicture(uri);
  const width = useCalculateLogoWidth(height, source);
  return <ZivavoVavImage source={source} resizeMode="contain" style={[styles.image, {width, height}]} />;
});

type TextProps = {
  readonly text: string;
  readonly colors: readonly string[];
  readonly textColor?: string | null | undefined;
  readonly height: number;
  readonly isProductCardRedesignEnabled?: boolean;
};

export const TextBadge = memo((props: TextProps) => {
  const {text, colors, textColor, height, isProductCardRedesignEnabled = false} = props;
  const {styles} = useStyles(stylesheet, {
    isRound: isProductCardRedesignEnabled && colors.length < MIN_GRADIENT_COLORS,
  });
  return (
    <BadgeBackground colors={colors} style={[styles.box, {height}]}>
      <Typography.BodySBold numberOfLines={1} style={textColor ? {color: textColor} : undefined}>
        {isProductCardRedesignEnabled ? text.replace('-', '−') : text}
      </Typography.BodySBold>
    </BadgeBackground>
  );
});

type Props = {
  readonly badge: ProductBadge;
  readonly height: number;
};

export const BadgeComponent = ({badge, height}: Props) => {
  const {type, image, text, backgroundColor, textColor} = badge;
  return type === 'IMAGE' ? (
    <ImageBadge source={image ?? ''} height={height} />
  ) : (
    <TextBadge text={text ?? ''} colors={backgroundColor} textColor={textColor} height={height} />
  );
};

const stylesheet = createStyleSheet(({components, paddings, roundings}) => ({
  image: {borderRadius: roundings.x2, pointerEvents: 'none'},
  box: {
    ...components.hidden,
    justifyContent: 'center',
    marginRight: paddings.x1,
    paddingHorizontal: paddings.x2,
    variants: {isRound: {true: {borderRadius: roundings.Rounded}, false: {borderRadius: roundings.x2}}},
  },
}));
