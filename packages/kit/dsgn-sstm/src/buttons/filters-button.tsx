/*
 * Wraps a round button and, when at least one filter is selected, lays a small number badge over
 * its top right corner. The badge is hidden from screen readers, so the caller has to mention the
 * count in accessibilityLabel if it should be read out.
 */
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {View} from 'react-native';
import {Typography} from '../text/typography';
import {ButtonRound, type ButtonRoundProps} from './button-round';

export interface FiltersButtonProps
  extends Pick<ButtonRoundProps, 'accessibilityLabel' | 'onPress' | 'prefixTestID'> {
  /** The number of selected filters. */
  count: number;
}

/** Opens all filters of a list and shows how many are selected. */
export const FiltersButton = ({count, ...button}: FiltersButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View>
      <ButtonRound icon="catalogFilter16" style="secondary" {...button} />
      {count > 0 ? (
        <View style={styles.count} aria-hidden>
          <Typography.BodyXxsBold style={styles.number}>{count}</Typography.BodyXxsBold>
        </View>
      ) : null}
    </View>
  );
};

/**
 * Both the height and the minimum width, so a short number sits in a circle and a longer one
 * stretches it sideways. The badge ignores touches, which therefore reach the button below it.
 */
const COUNT = 18;

const stylesheet = createStyleSheet(({components, colors, roundings}) => ({
  count: {
    ...components.aic,
    position: 'absolute',
    top: -3,
    right: -3,
    minWidth: COUNT,
    height: COUNT,
    justifyContent: 'center',
    borderRadius: roundings.Rounded,
    backgroundColor: colors.text.textPrimary,
    pointerEvents: 'none',
  },
  number: {color: colors.text.inverseTextPrimary},
}));
