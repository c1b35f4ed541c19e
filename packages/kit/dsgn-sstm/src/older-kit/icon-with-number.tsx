import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import {OlderIcon} from '../icons/icon';
import type {OlderIconName} from '../icons/names';
import {ESize, ESpacings} from '../tokens/older-kit';
import {OlderTypography} from './typography';

export interface IconWithNumberProps {
  icon: OlderIconName;
  value: string | number;
  withMargin?: boolean;
}

/** An icon with a rating or a number of reviews. */
export const IconWithNumber = memo<IconWithNumberProps>(({icon, value, withMargin = false}) => {
  const {styles, theme} = useStyles(stylesheet, {withMargin});
  return (
    <View style={styles.row}>
      <OlderIcon name={icon} size={ESize.s16} />
      <OlderTypography.BodyXsBold color={theme.colors.text.textTertiary} paddingLeft={ESpacings.s2}>
        {value}
      </OlderTypography.BodyXsBold>
    </View>
  );
});

const stylesheet = createStyleSheet(({components}) => ({
  row: {...components.rowAI, variants: {withMargin: {true: {marginLeft: ESpacings.s4}}}},
}));
