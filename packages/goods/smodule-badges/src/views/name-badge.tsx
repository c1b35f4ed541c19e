import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import type {ProductBadgeSet} from '@lmco/smodule-products';
import type {StyleProp, TextStyle} from 'react-native';
import {getNameBadge} from '../shown';

type Props = {
  readonly productBadges: ProductBadgeSet | null | undefined;
  readonly maxFontSizeMultiplier?: number;
  readonly style?: StyleProp<TextStyle>;
};

/** What the service says of a product in one line under its name. */
export const NameBadge = ({productBadges, maxFontSizeMultiplier, style}: Props) => {
  const {styles} = useStyles(stylesheet);
  const badge = getNameBadge(productBadges);
  if (!badge) return null;
  const {text, textColor} = badge;
  return (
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
