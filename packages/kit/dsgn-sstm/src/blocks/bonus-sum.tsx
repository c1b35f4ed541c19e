import {createStyleSheet, type TextColorToken, useStyles} from '@lmco/core-theme';
import {NumberFormatter} from '@lmco/utils-formatters';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {t} from '../late-texts';
import {PlainText} from '../text/text-by-style';

const iconSizes = {s: 12, m: 16, l: 20, xl: 36};

export interface BonusSumProps {
  value: number;
  size?: keyof typeof iconSizes;
  /** Adds a plus sign, for bonuses that the customer earns. */
  hasPlusSign?: boolean;
  color?: TextColorToken;
  /** False inside a button, which screen readers read as a whole. */
  accessible?: boolean;
}

/** A number of bonuses, with the loyalty programme's icon instead of a word. */
export const BonusSum = memo<BonusSumProps>(
  ({value, size = 'm', hasPlusSign = false, color = 'textPrimary', accessible = true}) => {
    const {styles, theme} = useStyles(stylesheet, {size});
    const shown = `${hasPlusSign ? '+' : ''}${NumberFormatter.format(value).replace('-', '−')}`;
    return (
      <View
        // Otherwise, phones leave out a view that isn't accessible, together with its label.
        collapsable={false}
        role="img"
        accessible={accessible}
        aria-label={t('accessibility.bonuses', {value: shown})}
        style={styles.row}
      >
        <PlainText style={[styles.number, {color: theme.colors.text[color]}]} numberOfLines={1}>
          {shown}
        </PlainText>
        <Icon
          name={IconNames.paymentVekto24}
          size={iconSizes[size]}
          color={theme.colors.text.textAccentVekto}
        />
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, typography}) => ({
  row: {
    ...components.rowAI,
    variants: {size: {s: {gap: 2}, m: {gap: paddings.x2}, l: {gap: paddings.x2}, xl: {gap: paddings.x4}}},
  },
  number: {
    variants: {
      size: {
        s: typography.BodySBold,
        m: typography.H5Bold,
        l: typography.H4Bold,
        xl: {...typography.Display1, fontSize: 40, lineHeight: 48},
      },
    },
  },
}));
