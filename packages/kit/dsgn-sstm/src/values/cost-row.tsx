import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {type AccessibilityProps, View} from 'react-native';
import {Icon} from '../icons/icon';
import type {IconName} from '../icons/names';
import {t} from '../late-texts';
import {RefreshShimmer} from '../skeletons/skeleton';
import {Typography} from '../text/typography';

export interface RedesignCostRowProps
  extends Pick<AccessibilityProps, 'accessible' | 'accessibilityRole' | 'accessibilityLabel'> {
  title: string;
  /** The formatted amount. */
  value?: string;
  crossedOutValue?: string;
  isFree?: boolean;
  isDiscount?: boolean;
  /** Whether the amount is being recalculated. The previous one stays visible until then. */
  isUpdating?: boolean;
  icons?: readonly {name: IconName; color?: string}[];
  titleTestId?: string;
  valueTestId?: string;
}

/** One line of an order's costs. */
export const RedesignCostRow = memo<RedesignCostRowProps>(
  ({
    title,
    value,
    crossedOutValue,
    isFree = false,
    isDiscount = false,
    isUpdating = false,
    icons,
    titleTestId,
    valueTestId,
    ...readerProps
  }) => {
    const {styles} = useStyles(stylesheet, {isDiscount});
    return (
      <View style={styles.row} accessible {...readerProps}>
        <View style={styles.name}>
          <Typography.BodyM style={styles.title} testID={titleTestId}>
            {title}
          </Typography.BodyM>
          {icons?.map(({name, color}) => (
            <Icon key={name} name={name} size={16} color={color} />
          ))}
        </View>
        {crossedOutValue ? (
          <Typography.BodyM style={styles.crossedOut}>{crossedOutValue}</Typography.BodyM>
        ) : null}
        <View>
          <Typography.BodyM style={styles.value} testID={valueTestId}>
            {isFree ? t('free') : value}
          </Typography.BodyM>
          {isUpdating ? <RefreshShimmer /> : null}
        </View>
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, colors: {text}}) => ({
  row: {...components.row, gap: paddings.x4},
  name: {...components.row, flex: 1, gap: paddings.x2, alignItems: 'center'},
  title: {flexShrink: 1},
  crossedOut: {color: text.textSecondary, textDecorationLine: 'line-through'},
  value: {
    variants: {isDiscount: {true: {color: text.textAccentDiscount}}},
  },
}));
