import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {testProps} from '@lmco/utils-views';
import {memo} from 'react';
import {View} from 'react-native';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PlainText} from '../text/text-by-style';

export interface BadgeBonusProps {
  /** "+120" */
  value: string | number;
  prefixTestID?: string;
}

/** The number of bonuses earned by a purchase, with the loyalty programme's icon. */
export const BadgeBonus = memo<BadgeBonusProps>(({value, prefixTestID}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View {...testProps(prefixTestID, 'BadgeBonus')} style={styles.badge}>
      <PlainText style={styles.text} numberOfLines={1}>
        {value}
      </PlainText>
      <Icon name={IconNames.paymentVekto12} size={12} color={theme.colors.text.onDarkTextPrimary} />
    </View>
  );
});

const stylesheet = createStyleSheet(({components, paddings, roundings, deprecatedTypography, colors}) => ({
  badge: {
    ...components.rowAI,
    alignSelf: 'flex-start',
    gap: paddings.x1,
    paddingVertical: paddings.x1,
    paddingHorizontal: paddings.x3,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.text.textAccentVekto,
  },
  text: {...deprecatedTypography.BodyXsBold, color: colors.text.onDarkTextPrimary},
}));
