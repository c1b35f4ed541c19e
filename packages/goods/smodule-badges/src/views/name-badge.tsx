import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import {type FlexStyle, View} from 'react-native';
import {SMALL_BADGE_HEIGHT} from '../kinds';
import {getNameBadge} from '../shown';
import {ImageBadge} from './badge-component';

type Props = {
  readonly productBadges: ProductBadgeSet | null | undefined;
  readonly maxFontSizeMultiplier?: number;
  readonly style?: FlexStyle;
};

/** What the service says of a product in one line under its name. */
export const NameBadge = ({productBadges, maxFontSizeMultiplier, style}: Props) => {
  const {styles} = useStyles(stylesheet);
  const badge = getNameBadge(productBadges);
  if (!badge) return null;
  const {type, image, text, textColor} = badge;
  return type === 'IMAGE' ? (
    <View style={style}>
      <ImageBadge source={image ?? ''} height={SMALL_BADGE_HEIGHT} />
    </View>
  ) : (
    <Typography.BodyXs
      numberOfLines={1}
      maxFontSizeMultiplier={maxFontSizeMultiplier}
      style={[styles.line, style, textColor ? {color: textColor} : undefined]}
    >
      {text}
    </Typography.BodyXs>
  );
};

const stylesheet = createStyleSheet(({colors: {text}}) => ({line: {color: text.textAccentBadge}}));
